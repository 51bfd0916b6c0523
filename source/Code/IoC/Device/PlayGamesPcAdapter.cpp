/*
 * Gives the platform a description of the game's keys when the app runs under Google Play Games on
 * PC, and withdraws it at the end. OnAppStart decides whether this applies and notes it in
 * _isProvided, which OnAppFinish relies on.
 */
#include "Code/IoC/Device/PlayGamesPcAdapter.h"

namespace Code::IoC::Device {

namespace {

const Kit::InputMap& Map() {
    // Built once, at the first use. An entry fills one of two number fields: "Move up" uses the
    // third, while "Apply perk with auto aiming" has 0 there and uses the fourth.
    static const Kit::InputMap map = {"1.0.0",
                                      {{1,
                                        "Battle keys",
                                        {{1, "Move up", 51},
                                         {2, "Move down", 47},
                                         {3, "Move left", 29},
                                         {4, "Move right", 32},
                                         {5, "Main weapon attack with auto aiming", 62},
                                         {6, "Main weapon attack with manual aiming", 0, 10},
                                         {7, "Ultimate weapon attack with auto aiming", 0, 2},
                                         {8, "Ultimate weapon attack with manual aiming", 59},
                                         {9, "Apply perk with auto aiming", 0, 1},
                                         {10, "Apply perk with manual aiming", 0, 9},
                                         {11, "Auto attack mode", 34}}},
                                       {2, "Menu keys", {{100, "Back", 111}}}}};
    return map;
}

} // namespace

void PlayGamesPcAdapter::OnAppStart(const std::function<void(int)>& setFrameRate) {
    if (!_inputMapping) return;
    const bool isOnPc = _device->HasSystemFeature("com.google.android.play.feature.HPE_EXPERIENCE");
    _log->Warn("Is Google Play Games on PC: {0}", isOnPc ? "True" : "False");
    if (!isOnPc) return;
    _inputMapping->SetMap(Map());
    // Set only after a map has been handed over. It thus also implies that _inputMapping is
    // present, which OnAppFinish does not check again.
    _isProvided = true;
    setFrameRate(120);
}

void PlayGamesPcAdapter::OnAppFinish() {
    // The exchange resets the flag, so a second call clears nothing.
    if (std::exchange(_isProvided, false)) _inputMapping->ClearMap();
}

} // namespace Code::IoC::Device
