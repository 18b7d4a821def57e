#include "base/StatesTest.h"
#include "battle/room/RoomAndBattleInfo.h"
#include "play/ProcedureMenu.h"

// The screens with a battle in them, for the eye.
TEST(LobbyPictures, Show) {
    for (const auto& [language, size] :
         {std::pair(Language::Russian, QSize(1920, 1080)), std::pair(Language::Russian, QSize(2400, 1080)),
          std::pair(Language::English, QSize(1920, 1080))}) {
        InstallDeviceWithNetwork();
        TestApplication application(language, size);
        const auto name = [&](const char* screen) {
            return QString("battle/%1-%2-%3").arg(screen).arg(int(language)).arg(size.width());
        };
        RoomAndBattleInfo room;
        for (const auto& [player, camp, score] :
             {std::tuple("Константин", 1, 300), std::tuple("Ben", 2, 100), std::tuple("Ада Лавлейс и друзья", 1, 100),
              std::tuple("Eve", 2, 0), std::tuple("SIM0000000000042", 1, 0), std::tuple("김민준", 2, 100)}) {
            room.RoomGuestInfos.push_back({.Camp = quint8(camp),
                                           .NickName = player,
                                           .SNCode = player,
                                           .KillNumber = quint8(score / 100),
                                           .DeathNumber = 1,
                                           .GuestScore = quint16(score)});
        }
        application.Open<UGuiForm>(UIFormId::CompleteForm, room);
        application.window.grabWindow();  // rows take their places
        application.Frames(0.1);
        application.SavePicture(name("Results"));
        UIExtension::GetUIForm(UIFormId::CompleteForm)->Close();

        auto* menu = GameEntry::Procedure().GetState<ProcedureMenu>();
        application.Open<UGuiForm>(UIFormId::BattleModeForm, menu);
        application.Frames(0.1);
        application.SavePicture(name("Menu"));
        UIExtension::GetUIForm(UIFormId::BattleModeForm)->Close();
        Device::SetCurrent(nullptr);
    }
}
