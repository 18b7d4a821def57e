/*
 * Keeps a clock for the playing state of each layer and a second one while a fade runs. Play and
 * CrossFade choose states, OnUpdate moves the clocks on and ends fades, and Apply mixes the result
 * into the one pose that all layers share. States are held as indices into their layer's list, so
 * that list must keep its order.
 */
#include "engine/scene/Animator.h"

#include "engine/data/Log.h"
#include "engine/scene/Node.h"
#include "engine/scene/TemplateValues.h"

#include <algorithm>
#include <stdexcept>

static Animator::State ToState(const std::string& name, const OrderedJson& json) {
    Animator::State state{QString::fromStdString(name)};
    const auto readClip = [&state](const OrderedJson& clip) { state.clip = AnimationClip::FromJson(clip); };
    ReadValues(json, {{"clip", readClip}});
    return state;
}

void Animator::Read(const OrderedJson& values) {
    const auto readLayers = [this](const OrderedJson& layers) {
        for (const auto& layer : layers) {
            float weight = 1;
            std::vector<State> states;
            const auto readStates = [&states](const OrderedJson& json) {
                for (const auto& state : json.items()) states.push_back(ToState(state.key(), state.value()));
            };
            ReadValues(layer, {{"weight", &weight}, {"states", readStates}});
            AddLayer(std::move(states), weight);
        }
    };
    ReadValues(values, {{"layers", readLayers}});
}

void Animator::AddLayer(std::vector<State> states, float weight) {
    // A new layer plays index 0 at once, so there has to be a state at that index.
    if (states.empty()) throw std::invalid_argument("a layer without states");
    m_Layers.push_back({std::move(states), weight});
}

std::optional<size_t> Animator::FindState(const Layer& layer, const QString& name) const {
    const auto state = std::ranges::find(layer.states, name, &State::name);
    if (state != layer.states.end()) return state - layer.states.begin();
    Log::Warning("Animation: \"" + GetNode().Name() + "\" has no state \"" + name + "\".");
    return {};
}

void Animator::Play(const QString& state, int layerIndex) {
    Layer& layer = m_Layers.at(layerIndex);
    const auto index = FindState(layer, state);
    if (!index) return;
    // Leaves the time at 0, so playing the current state again starts it over. A running fade is
    // dropped.
    layer.current = {*index};
    layer.next.reset();
    Apply();
}

void Animator::CrossFade(const QString& state, float duration, int layerIndex) {
    Layer& layer = m_Layers.at(layerIndex);
    const auto index = FindState(layer, state);
    if (!index) return;
    // A fade that is still running is cut short: its target becomes the current state, keeps its
    // time, and is the one whose length counts below.
    if (layer.next) layer.current = *layer.next;
    // A duration of 0.25 with a current clip of 2 s makes a fade of 0.5 s.
    layer.fadeDuration = duration * CurrentState(layerIndex).length;
    // Also the way for a current clip without length. Past this line the duration is above zero,
    // which Apply needs to divide by it.
    if (layer.fadeDuration <= 0) return Play(state, layerIndex);
    layer.next = Playing{*index};
    layer.fadeTime = 0;
}

Animator::StateInfo Animator::InfoOf(const Layer& layer, const Playing& playing) {
    const State& state = layer.states[playing.state];
    const float length = state.clip.Length();
    // 3 s into a clip of 2 s gives 1.5. A clip without length counts as played through.
    return {state.name, length, length > 0 ? playing.time / length : 1};
}

Animator::StateInfo Animator::CurrentState(int layer) const {
    return InfoOf(m_Layers.at(layer), m_Layers[layer].current);
}

std::optional<Animator::StateInfo> Animator::NextState(int layer) const {
    if (!m_Layers.at(layer).next) return {};
    return InfoOf(m_Layers[layer], *m_Layers[layer].next);
}

void Animator::OnUpdate(float deltaTime) {
    for (Layer& layer : m_Layers) {
        layer.current.time += deltaTime;
        if (!layer.next) continue;
        layer.next->time += deltaTime;
        layer.fadeTime += deltaTime;
        if (layer.fadeTime < layer.fadeDuration) continue;
        // The new state takes its time along, so it goes on from where the fade brought it instead
        // of starting again.
        layer.current = *layer.next;
        layer.next.reset();
    }
    Apply();
}

void Animator::Apply() {
    const auto add = [this](const Layer& layer, const Playing& playing, float weight) {
        m_Pose.Add(GetNode(), layer.states[playing.state].clip, playing.time, weight);
    };
    m_Pose.Begin();
    for (const Layer& layer : m_Layers) {
        // 0.1 s into a fade of 0.4 s gives 0.25; with a layer weight of 0.8 the old state then
        // gets 0.6 and the new one 0.2. Both go into the same pose layer, so the sum stays the
        // layer's weight.
        const float faded = layer.next ? layer.fadeTime / layer.fadeDuration : 0;
        m_Pose.BeginLayer();
        add(layer, layer.current, layer.weight * (1 - faded));
        if (layer.next) add(layer, *layer.next, layer.weight * faded);
    }
    m_Pose.Apply();
}
