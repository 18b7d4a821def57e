#include "ar/dodge/props/ARAvoidingPropData.h"

#include "ar/dodge/props/ARAvoidingProp.h"
#include "base/entity/EntityExtension.h"
#include "base/GameEntry.h"
#include "base/tables/DRARAvoidingProp.h"
#include "base/tables/DRDestroyObstacles.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

template <class Data, class Row>
static std::unique_ptr<Data> NewData(int dataId, const char* missing) {
    const Row* row = GameEntry::DataTable().GetDataRow<Row>(dataId);
    if (!row) {
        Log::Error(Format(missing, dataId));
        return nullptr;
    }
    auto data = std::make_unique<Data>();
    data->EntityId = EntityExtension::GenerateEntityId();
    data->DataId = dataId;
    data->AssetName = row->AssetName;
    if constexpr (std::is_same_v<Data, ARAvoidingPropData>) data->KeepTime = row->KeepTime;
    return data;
}

std::unique_ptr<ARAvoidingPropData> ARAvoidingPropData::Create(int dataId) {
    return NewData<ARAvoidingPropData, DRARAvoidingProp>(dataId, "ARAvoidingPropData{0}的数据!");
}

std::unique_ptr<DestroyObstaclesData> DestroyObstaclesData::Create(int dataId, CampType campType) {
    auto data = NewData<DestroyObstaclesData, DRDestroyObstacles>(dataId, "Drone表格内不存在编号为{0}的数据!");
    if (data) data->Camp = campType;
    return data;
}

void EntityExtension::ShowAvoiding(std::unique_ptr<ARAvoidingPropData> data) {
    ShowEntity<ARAvoidingProp>(AvoidingGroup, std::move(data));
}

void EntityExtension::ShowADestroyObstacles(std::unique_ptr<DestroyObstaclesData> data) {
    ShowEntity<DestroyObstacles>(AvoidingGroup, std::move(data));
}
