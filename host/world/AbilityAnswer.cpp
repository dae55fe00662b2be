#include "AbilityAnswer.h"

#include "Device.h"

#include <QXmlStreamWriter>

namespace world
{
namespace
{

/** An element whose attributes are given one after the other. Lists are parted by commas. */
class Element
{
public:
    Element(QXmlStreamWriter& xml, const char* name) : xml(xml) { xml.writeStartElement(name); }
    ~Element() { xml.writeEndElement(); }

    Element& operator()(const char* name, const QString& value)
    {
        xml.writeAttribute(name, value);
        return *this;
    }
    Element& operator()(const char* name, bool value)
    {
        return (*this)(name, QString(value ? "true" : "false"));
    }
    Element& operator()(const char* name, int value) { return (*this)(name, QString::number(value)); }
    Element& operator()(const char* name, const Morvant::Range& range)
    {
        return (*this)(name, std::vector{range.min, range.max});
    }
    Element& operator()(const char* name, const std::vector<int>& values)
    {
        QStringList texts;
        for (const int value : values) texts += QString::number(value);
        return (*this)(name, texts.join(','));
    }
    Element& operator()(const char* name, const std::vector<std::string>& values)
    {
        QStringList texts;
        for (const std::string& value : values) texts += QString::fromStdString(value);
        return (*this)(name, texts.join(','));
    }
    template <class Value>
    Element& operator()(const char* name, const std::optional<Value>& value)
    {
        return value ? (*this)(name, *value) : *this;
    }

private:
    QXmlStreamWriter& xml;
};

} // namespace

std::string eventAnswer(const DeviceAbility& device)
{
    QByteArray answer;
    QXmlStreamWriter xml(&answer);
    xml.writeStartElement("EventAbility");
    Element(xml, "Track")("enabled", device.tracking);
    xml.writeEndDocument();
    return answer.toStdString();
}

std::string headAnswer(const DeviceAbility& device)
{
    const auto& [preset, patrol, pattern, wiper] = device.ptz;
    QByteArray answer;
    QXmlStreamWriter xml(&answer);
    xml.writeStartElement("PTZAbility");
    Element(xml, "Preset")("supported", preset.bSupport)("most", preset.iMaxPresetNum)(
        "namesAtOnce", preset.bPresetNamesAtOnce)("special", preset.vecSpecialNo);
    Element(xml, "Patrol")("count", patrol.iPatrolCount)("points", patrol.iMaxPointCount)(
        "dwellTime", patrol.struDwellTime)("usualDwellTime", patrol.iDefaultDwellTime)(
        "speed", patrol.struSpeed)("usualSpeed", patrol.iDefaultSpeed);
    Element(xml, "Pattern")("supported",
                            pattern.bSupport)("first", pattern.iMinPatternNo)("last", pattern.iMaxPatternNo);
    if (wiper.present) Element(xml, "RemoveWiper")("opt", wiper.opt)("attri", wiper.attri);
    xml.writeEndDocument();
    return answer.toStdString();
}

} // namespace world
