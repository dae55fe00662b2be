/*
 * Keeps a tree of areas, with their cameras and doors below them, in step with a group manager. A
 * change is reported to the Listener, waits there under its area's id and reaches updateArea on
 * the model's thread, which adds, removes or compares the area. The map from element id to row
 * serves the lookups, so whatever adds or removes a row must change the map too. A row shares the
 * ownership of its element; the bare pointers handed out do not.
 */
#include <Halvine/LogicModel.h>

#include <QIcon>

#include <mutex>
#include <unordered_set>

namespace Halvine
{

using namespace VexaGUIToolkit;
using vexacore::ICamera;
using vexacore::IElement;

namespace
{

enum NodeType
{
    AreaNode = 1,
    CameraNode = 2,
    DoorNode = 3
};

QStandardItem* makeAreaItem(const vexacore::Group& group)
{
    auto* item =
        new QStandardItem(QIcon(":/VexaGUIToolkit/Images/Area.svg"), QString::fromStdString(group.name));
    item->setEditable(false);
    item->setData(AreaNode, NodeTypeRole);
    item->setData(QString::fromStdString(group.id), AreaIdRole);
    item->setData(0, SecondaryFilterRole);
    return item;
}

} // namespace

/** Calls come from any thread; the rows change on the model's. */
class CLogicModel::Listener : public vexacore::IGroupManagerObserver
{
public:
    explicit Listener(CLogicModel& model) : model(model) {}

    /** An area is read whole, so one reading serves all that changes in it until then. */
    void UpdateGroupManager(const Param& param) override
    {
        {
            std::lock_guard lock(mutex);
            if (!waiting.insert(param.groupId).second) return;
        }
        // The id is copied because param need not live until the queued call runs. With the model
        // as context the call runs on its thread, and is dropped if the model is destroyed first.
        QMetaObject::invokeMethod(
            &model, [this, id = param.groupId] { update(id); }, Qt::QueuedConnection);
    }

private:
    void update(const std::string& areaId)
    {
        {
            // Before it is read: what changes during the reading is read again.
            std::lock_guard lock(mutex);
            waiting.erase(areaId);
        }
        // The lock is free again by now, so threads that report changes don't wait for the
        // reading.
        model.updateArea(areaId);
    }

    CLogicModel& model;
    std::mutex mutex;
    // Ids of the areas whose reading is queued but has not begun. Guarded by the mutex.
    std::unordered_set<std::string> waiting;
};

// The row of one camera or door. It holds the element, so that the element lives at least as long
// as its row.
class CLogicModel::ElementItem : public QStandardItem
{
public:
    ElementItem(std::shared_ptr<IElement> shown, const std::string& areaId) : element(std::move(shown))
    {
        const QString id = QString::fromStdString(element->GetElementID());
        const bool isCamera = element->GetElementType() == IElement::Camera;
        setEditable(false);
        setData(isCamera ? CameraNode : DoorNode, NodeTypeRole);
        setData(QString::fromStdString(areaId), AreaIdRole);
        setData(id, ElementIdRole);
        // A camera carries its id under a second role as well. A door has nothing there, and its
        // icon is set once and stays.
        if (isCamera)
            setData(id, CameraIdRole);
        else
            setIcon(QIcon(":/VexaGUIToolkit/Images/DoorClosed.svg"));
        setData(1, SecondaryFilterRole);
        Update();
    }

    /** Takes over the element's name and, only when it has changed, whether it can be reached. */
    void Update()
    {
        const QString name = QString::fromStdString(element->GetElementName());
        if (text() != name) setText(name);
        const auto* camera = dynamic_cast<const ICamera*>(element.get());
        if (!camera) return;
        const int now = camera->IsOnline() && camera->IsEnabled();
        // Stores the new state and compares the old one in a single step. The first call always
        // sets an icon, because -1 equals neither 0 nor 1.
        if (std::exchange(reachable, now) == now) return;
        static const QIcon offline(":/publicIcon/Images/public/PublicIcon/CameraOffline.svg");
        static const QIcon online(":/publicIcon/Images/public/PublicIcon/Camera.svg");
        setIcon(now ? online : offline);
    }

    const std::shared_ptr<IElement> element;

private:
    int reachable = -1;
};

std::string CAreaModel::GetAreaID() const { return area->data(AreaIdRole).toString().toStdString(); }

std::vector<IElement*> CAreaModel::GetAllElements() const
{
    std::vector<IElement*> all;
    for (int row = 0; row < area->rowCount(); ++row)
        all.push_back(model.FindElementByElementIndex(area->child(row)->index()));
    return all;
}

// Searches the whole model, then drops the result if the element's row lies in another area.
QModelIndex CAreaModel::GetElementIndexByElementID(const std::string& id) const
{
    const QModelIndex index = model.GetElementIndexByElementID(id);
    return index.parent() == area->index() ? index : QModelIndex();
}

CLogicModel::CLogicModel(const LogicNodeParam& nodes, std::shared_ptr<vexacore::IGroupManager> manager,
                         QObject* parent)
    : CCombination_Model(parent),
      nodes(nodes),
      manager(std::move(manager)),
      listener(std::make_unique<Listener>(*this))
{
    // First listen, then read: a change in between is then seen twice, not missed.
    this->manager->AddObserver(listener.get());
    // A change that is seen twice does no harm: the queued updateArea finds the area in place and
    // merely compares it.
    for (const vexacore::Group& group : this->manager->GetAllGroups()) addArea(group);
}

// The manager was given a bare pointer to the listener, so it must let go of it before the members
// are destroyed.
CLogicModel::~CLogicModel() { manager->RemoveObserver(listener.get()); }

IElement* CLogicModel::FindElementByElementID(const std::string& id) const
{
    const auto found = elements.find(id);
    return found == elements.end() ? nullptr : found->second->element.get();
}

IElement* CLogicModel::FindElementByElementIndex(const QModelIndex& index) const
{
    return FindElementByElementID(index.data(ElementIdRole).toString().toStdString());
}

QModelIndex CLogicModel::GetElementIndexByElementID(const std::string& id) const
{
    const auto found = elements.find(id);
    return found == elements.end() ? QModelIndex() : found->second->index();
}

// The area models belong to this model. A pointer to one holds until its area is removed.
std::vector<CAreaModel*> CLogicModel::GetAllAreaModels() const
{
    std::vector<CAreaModel*> all;
    for (const Area& area : areas) all.push_back(area.model.get());
    return all;
}

CAreaModel* CLogicModel::FindAreaModelByAreaID(const std::string& id) const
{
    for (const Area& area : areas)
        if (area.model->GetAreaID() == id) return area.model.get();
    return nullptr;
}

std::vector<IElement*> CLogicModel::GetAllElementsByAreaID(const std::string& id) const
{
    const CAreaModel* area = FindAreaModelByAreaID(id);
    return area ? area->GetAllElements() : std::vector<IElement*>();
}

std::vector<std::shared_ptr<IElement>> CLogicModel::shownElements(const std::string& areaId) const
{
    auto shown = manager->GetElements(areaId);
    // An element stays only if its type is asked for. With cameras on and doors off, a door fails
    // both tests and goes, as does an element of any other type.
    std::erase_if(shown, [this](const auto& element) {
        const int type = element->GetElementType();
        return !(nodes.cameras && type == IElement::Camera) && !(nodes.doors && type == IElement::Door);
    });
    return shown;
}

// Compares what is shown with what the manager has now, so it doesn't matter what changed or how
// often. If neither side knows the id, as when an area came and went between two readings, nothing
// happens.
void CLogicModel::updateArea(const std::string& id)
{
    const auto area = std::find_if(areas.begin(), areas.end(),
                                   [&](const Area& known) { return known.model->GetAreaID() == id; });
    const std::shared_ptr<vexacore::Group> group = manager->FindGroup(id);
    if (area == areas.end()) {
        if (group) addArea(*group);
    } else if (!group) {
        removeArea(area);
    } else {
        const QString name = QString::fromStdString(group->name);
        if (area->item->text() != name) area->item->setText(name);
        updateElements(area->item, id);
    }
}

void CLogicModel::addArea(const vexacore::Group& group)
{
    // Its elements are in it when it arrives, so that listeners meet a whole area.
    QStandardItem* item = makeAreaItem(group);
    for (const auto& element : shownElements(group.id)) {
        auto* row = new ElementItem(element, group.id);
        elements[element->GetElementID()] = row;
        item->appendRow(row);
    }
    // The area is listed before its row is appended, so that a listener told of the new row can
    // already find its area model.
    areas.push_back({item, std::unique_ptr<CAreaModel>(new CAreaModel(*this, item))});
    appendRow(item);
}

void CLogicModel::removeArea(std::vector<Area>::iterator area)
{
    // Listeners still find the elements while they are told of the removal.
    const std::unique_ptr<QStandardItem> item(area->item);
    // takeRow hands the item over without deleting it. The pointer above frees it with its
    // children at the end, when the map and the area model no longer refer to them.
    takeRow(item->row());
    for (int row = 0; row < item->rowCount(); ++row)
        elements.erase(item->child(row)->data(ElementIdRole).toString().toStdString());
    areas.erase(area);
}

// Removes the rows that no longer belong, then goes through the elements to show: one that has its
// row here is updated in place, one from another area is moved, and a new one is added. Additions
// go to the end, so the rows need not follow the manager's order.
void CLogicModel::updateElements(QStandardItem* area, const std::string& areaId)
{
    const auto shown = shownElements(areaId);
    // This compares objects, not ids. If the manager replaces an element by a new object with the
    // same id, the old row goes and a new one is made.
    const std::unordered_set present(shown.begin(), shown.end());
    // Goes from the bottom up, because a removal shifts the rows below it: when row 1 of three
    // goes, row 2 becomes row 1, and that one has been checked already.
    for (int row = area->rowCount() - 1; row >= 0; --row)
        if (!present.contains(static_cast<ElementItem*>(area->child(row))->element)) removeElement(area, row);
    for (const auto& element : shown) {
        const std::string id = element->GetElementID();
        const auto known = elements.find(id);
        if (known != elements.end() && known->second->parent() == area) {
            known->second->Update();
            continue;
        }
        // The element has moved here from another area. Its old row must go before the new one is
        // entered, since removeElement erases the map entry by id and would otherwise take the new
        // one.
        if (known != elements.end()) removeElement(known->second->parent(), known->second->row());
        area->appendRow(elements[id] = new ElementItem(element, areaId));
    }
}

// The item outlives its row until the end of the method, so its id can still be read, and
// listeners told of the removal still find the element in the map.
void CLogicModel::removeElement(QStandardItem* area, int row)
{
    const std::unique_ptr<QStandardItem> item(area->child(row));
    area->takeRow(row);
    elements.erase(item->data(ElementIdRole).toString().toStdString());
}

} // namespace Halvine
