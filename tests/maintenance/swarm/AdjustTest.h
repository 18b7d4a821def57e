#pragma once
#include "engine/ui/RowList.h"
#include "formation/SwarmTest.h"

// The screen that tends a whole swarm, opened from the console, with simulated drones around it.
class AdjustTest : public SwarmTest {
protected:
    explicit AdjustTest(int droneCount = 3) : SwarmTest(droneCount) {
        Click("m_AdjustButton");
        LookAt(UIFormId::AdjustForm);
        Pass(0.1);
    }

    bool IsOpen() const { return UIExtension::HasUIForm(UIFormId::AdjustForm); }
    const Widget& Tile(int place) const { return *Find<RowList>("m_TileParent")->Row(place); }
    std::vector<int> SelectedTiles() const {
        std::vector<int> numbers;
        for (const Widget* tile : Find<RowList>("m_TileParent")->Rows()) {
            if (tile->property("selected").toBool())
                numbers.push_back(tile->Find<Label>("m_PlaneIdText")->Text().toInt());
        }
        return numbers;
    }
    bool CanPress(const char* button) const { return Find(button)->Interactable(); }
    void SavePicture(const char* name) { m_Application.SavePicture(QString("gallery/AdjustForm-%1").arg(name)); }
};
