#include "engine/ui/FormManager.h"

#include "engine/frame/EventSubscriptions.h"
#include "engine/ui/InputField.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

// What happened to which form, in order.
static QStringList s_Story;

class StoryForm : public FormLogic {
public:
    void OnInit(std::any) override { Tell("init"); }
    void OnOpen(std::any userData) override {
        Tell("open");
        if (const auto* then = std::any_cast<std::function<void(StoryForm&)>>(&userData)) (*then)(*this);
    }
    void OnClose(bool isShutdown, std::any) override { Tell(isShutdown ? "shutdown" : "close"); }
    void OnRecycle() override { Tell("recycle"); }
    void OnPause() override { Tell("pause"); }
    void OnResume() override { Tell("resume"); }
    void OnCover() override { Tell("cover"); }
    void OnReveal() override {
        Tell("reveal");
        if (onReveal) onReveal();
    }
    void OnRefocus(std::any) override { Tell("refocus"); }
    void OnUpdate(float, float) override {
        ++updates;
        if (isFaulty) throw std::runtime_error("no such row");
    }

    int updates = 0;
    bool isFaulty = false;
    std::function<void()> onReveal;

private:
    void Tell(const QString& what) { s_Story << AssetName() + " " + what; }
};

class FormManagerTest : public testing::Test, protected FormHelper {
protected:
    FormManagerTest() {
        s_Story.clear();
        m_Forms.AddUIGroup("Default", 0);
        m_Forms.AddUIGroup("Tips", 1);
    }

    Widget* InstantiateUIForm(const QString& assetName) override {
        return assetName == "Missing" ? nullptr : new Widget;
    }
    std::unique_ptr<FormLogic> CreateUIForm(const QString&) override { return std::make_unique<StoryForm>(); }

    StoryForm* Open(const QString& name, const QString& group = "Default", bool pauses = false) {
        const int id = m_Forms.OpenUIForm(name, group, pauses);
        Frame();
        return static_cast<StoryForm*>(m_Forms.GetUIForm(id));
    }
    void Frame() {
        m_Forms.Update(0.1f, 0.1f);
        m_Events.Update();
    }
    static QStringList Story() { return std::exchange(s_Story, {}); }

    TestScreen m_Screen;
    EventPool m_Events;
    FormManager m_Forms{m_Screen.window.contentItem(), *this, m_Events};
};

TEST_F(FormManagerTest, OpensInTheNextFrameAndSaysSo) {
    struct Listener {
        void OnOpened(const EventSender&, const OpenUIFormSuccessEventArgs& e) { opened = e.UIForm; }
        FormLogic* opened = nullptr;
    } listener;
    EventSubscriptions subscriptions(m_Events);
    subscriptions.Subscribe(&listener, &Listener::OnOpened);

    const int id = m_Forms.OpenUIForm("A", "Default");
    EXPECT_TRUE(m_Forms.IsLoadingUIForm("A"));
    EXPECT_FALSE(m_Forms.HasUIForm("A"));
    Frame();
    EXPECT_FALSE(m_Forms.IsLoadingUIForm("A"));
    ASSERT_TRUE(m_Forms.GetUIForm(id));
    EXPECT_EQ(listener.opened, m_Forms.GetUIForm(id));
    EXPECT_THAT(Story(), ElementsAre("A init", "A open", "A resume", "A reveal"));
}

TEST_F(FormManagerTest, OpensNothingThatWasClosedWhileLoadingOrHasNoTemplateOrGroup) {
    m_Forms.CloseUIForm(m_Forms.OpenUIForm("A", "Default"));
    m_Forms.OpenUIForm("Missing", "Default");
    EXPECT_EQ(m_Forms.OpenUIForm("B", "Nowhere"), 0);
    Frame();
    EXPECT_TRUE(m_Forms.GetAllLoadedUIForms().empty());
    EXPECT_TRUE(Story().isEmpty());
}

TEST_F(FormManagerTest, CoversAndPausesThoseBelowInItsOwnGroupOnly) {
    StoryForm* menu = Open("Menu");
    StoryForm* tips = Open("Tips", "Tips");
    StoryForm* settings = Open("Settings", "Default", true);
    Story();
    Open("Dialog");
    EXPECT_THAT(Story(), ElementsAre("Dialog init", "Dialog open", "Dialog resume", "Dialog reveal", "Settings cover"));

    const int before = menu->updates;
    Frame();
    EXPECT_EQ(menu->updates, before) << "still paused by the settings";
    EXPECT_GT(tips->updates, 0);

    m_Forms.CloseUIForm(settings);
    EXPECT_THAT(Story(), ElementsAre("Settings close", "Menu resume"));
    m_Forms.RefocusUIForm(menu);
    EXPECT_THAT(Story(), ElementsAre("Menu reveal", "Dialog cover", "Menu refocus"));
}

TEST_F(FormManagerTest, ReusesAClosedFormFromTheNextFrameOn) {
    StoryForm* first = Open("A");
    m_Forms.CloseUIForm(first);
    EXPECT_FALSE(m_Forms.HasUIForm("A"));
    EXPECT_FALSE(first->Visible());
    Story();
    EXPECT_EQ(Open("A"), first);
    EXPECT_THAT(Story(), ElementsAre("A recycle", "A open", "A resume", "A reveal"));
    EXPECT_NE(Open("A"), first) << "that one is open";
}

TEST_F(FormManagerTest, LetsFormsOpenAndCloseOthersFromTheirCallbacks) {
    StoryForm* menu = Open("Menu");
    const std::function<void(StoryForm&)> replaceMenu = [&](StoryForm& self) {
        m_Forms.CloseUIForm(menu);
        m_Forms.OpenUIForm("Next", "Default");
        m_Forms.CloseUIForm(&self);
    };
    m_Forms.OpenUIForm("Passing", "Default", false, replaceMenu);
    Frame();
    EXPECT_TRUE(m_Forms.GetAllLoadedUIForms().empty());
    Frame();
    ASSERT_EQ(m_Forms.GetAllLoadedUIForms().size(), 1u);
    EXPECT_EQ(m_Forms.GetAllLoadedUIForms()[0]->AssetName(), "Next");
}

TEST_F(FormManagerTest, ShowsAFormThatOpensWhatWaitsBehindIt) {
    bool isLoading = false;
    const std::function<void(StoryForm&)> cancelTheRest = [&](StoryForm&) {
        isLoading = m_Forms.IsLoadingUIForm("Next");
        m_Forms.CloseAllLoadingUIForms();
    };
    m_Forms.OpenUIForm("First", "Default", false, cancelTheRest);
    m_Forms.OpenUIForm("Next", "Default");
    Frame();
    EXPECT_TRUE(isLoading);
    Frame();
    EXPECT_FALSE(m_Forms.HasUIForm("Next"));
}

TEST_F(FormManagerTest, UncoversWhatLiesBelowAFormThatClosesItselfWhenItIsRevealed) {
    Open("Menu");
    const std::function<void(StoryForm&)> closeOnReveal = [&](StoryForm& self) {
        self.onReveal = [&] { m_Forms.CloseUIForm(&self); };
    };
    Story();
    m_Forms.OpenUIForm("Passing", "Default", true, closeOnReveal);
    Frame();
    EXPECT_THAT(Story(), ElementsAre("Passing init", "Passing open", "Passing resume", "Passing reveal",
                                     "Passing close"));  // the menu was never covered
}

TEST_F(FormManagerTest, UpdatesAlsoAfterAFaultyForm) {
    StoryForm* faulty = Open("A");
    const StoryForm* sound = Open("B");
    faulty->isFaulty = true;
    const int before = sound->updates;
    Frame();
    EXPECT_EQ(sound->updates, before + 1);
}

TEST_F(FormManagerTest, EndsTheEditingBeforeAFormCloses) {
    StoryForm* form = Open("A");
    auto* field = m_Screen.Show<InputField>("InputField {}");
    field->setParentItem(form->Root());
    field->onEndEdit.ListenTo(
        [form](const QString& text) { s_Story << (form->IsOpen() ? "typed " : "too late ") + text; });
    Story();
    m_Screen.Click(*field);
    m_Screen.Type("me");
    m_Forms.CloseUIForm(form);
    EXPECT_THAT(Story(), ElementsAre("typed me", "A close"));
}

TEST_F(FormManagerTest, EndsTheSequencesOfAFormThatCloses) {
    StoryForm* form = Open("A");
    bool resumed = false;
    const auto wait = [](bool* resumed) -> Routine {
        co_await Seconds(0.1);
        *resumed = true;
    };
    form->Start(wait(&resumed));
    m_Forms.CloseUIForm(form);
    form->Start(wait(&resumed));  // a closed form starts none
    m_Screen.Frames(1);
    EXPECT_FALSE(resumed);
}

TEST_F(FormManagerTest, RunsPanelsOnlyWhileTheyShow) {
    struct StoryPanel : Panel {
        using Panel::Panel;
        void OnEnable() override { s_Story << "shown"; }
        void OnDisable() override { s_Story << "hidden"; }
        void OnUpdate(float, float) override { s_Story << "update"; }
    };
    StoryForm* form = Open("A");
    Widget box(form->Root());
    StoryPanel panel(*form, box);
    Story();
    bool resumed = false;
    panel.Start([](bool* resumed) -> Routine {
        co_await Seconds(0.1);
        *resumed = true;
    }(&resumed));
    box.SetActive(false);
    box.SetActive(true);
    Frame();
    form->SetVisible(false);
    Frame();
    form->SetVisible(true);
    m_Forms.CloseUIForm(form);
    Frame();
    EXPECT_THAT(Story(), ElementsAre("shown", "update", "hidden", "shown", "A close", "hidden", "A recycle"));
    m_Screen.Frames(1);
    EXPECT_FALSE(resumed);
}
