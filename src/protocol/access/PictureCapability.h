#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(PictureLen, "pictureLen", RangeLeaf)
LEAF(PictureValid, "pictureValid", OptionLeaf)
LEAF(Sex, "sex", OptionLeaf)
LEAF(CheckStatus, "checkStatus", OptionLeaf)

/** How many pictures of unwanted persons are sent at once. */
struct BlackListPictureCond : IInboundData
{
    MESSAGE(BlackListPictureCond, "BlackListPictureCond")

    PictureNum pictureNum;
};

/** What a device accepts for the picture of an unwanted person. */
struct BlackListPictureParam : IInboundData
{
    MESSAGE(BlackListPictureParam, "BlackListPictureParam")

    protocol::BlackListPictureCond BlackListPictureCond;
    CardNo cardNo;
    NameRange name;
    Sex sex;
    PictureValid pictureValid;
    PictureLen pictureLen;
};

/** What a device tells when it checks pictures of faces. */
struct CheckFacePictureAbility : IInboundData
{
    MESSAGE(CheckFacePictureAbility, "CheckFacePicture")

    PictureNum pictureNum;
    CheckStatus checkStatus;
};

} // namespace protocol
