#pragma once

#include <VexaGUIToolkit/ItemView.h>
#include <Vexacore/GroupManager.h>

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Halvine
{

class CLogicModel;

/** What a tree shows under its areas. */
struct LogicNodeParam
{
    bool cameras = false;
    bool doors = false;
};

/** One area of the tree with its elements. */
class CAreaModel
{
public:
    std::string GetAreaID() const;
    std::vector<vexacore::IElement*> GetAllElements() const;
    /** The element's row in the whole tree; invalid when it isn't in this area. */
    QModelIndex GetElementIndexByElementID(const std::string& id) const;

private:
    friend class CLogicModel;
    CAreaModel(const CLogicModel& model, QStandardItem* area) : model(model), area(area) {}

    const CLogicModel& model;
    QStandardItem* area;
};

/**
 * The site as a tree of two levels: areas, and their elements. It follows the group manager; rows answer the roles
 * of VexaGUIToolkit::CItemDataRole. The pointers that it gives are valid as long as their rows stand.
 */
class CLogicModel : public VexaGUIToolkit::CCombination_Model
{
    Q_OBJECT
public:
    CLogicModel(const LogicNodeParam& nodes, std::shared_ptr<vexacore::IGroupManager> manager,
                QObject* parent = nullptr);
    ~CLogicModel() override;

    vexacore::IElement* FindElementByElementID(const std::string& id) const;
    vexacore::IElement* FindElementByElementIndex(const QModelIndex& index) const;
    QModelIndex GetElementIndexByElementID(const std::string& id) const;

    std::vector<CAreaModel*> GetAllAreaModels() const;
    CAreaModel* FindAreaModelByAreaID(const std::string& id) const;
    std::vector<vexacore::IElement*> GetAllElementsByAreaID(const std::string& id) const;

private:
    class Listener;
    class ElementItem;
    struct Area
    {
        QStandardItem* item;
        std::unique_ptr<CAreaModel> model;
    };

    /** Brings an area's rows in line with the site, also when the area has come or gone. */
    void updateArea(const std::string& id);
    void addArea(const vexacore::Group& group);
    void removeArea(std::vector<Area>::iterator area);
    void updateElements(QStandardItem* area, const std::string& areaId);
    void removeElement(QStandardItem* area, int row);
    std::vector<std::shared_ptr<vexacore::IElement>> shownElements(const std::string& areaId) const;

    LogicNodeParam nodes;
    std::shared_ptr<vexacore::IGroupManager> manager;
    std::unique_ptr<Listener> listener;
    std::unordered_map<std::string, ElementItem*> elements;
    std::vector<Area> areas;
};

} // namespace Halvine
