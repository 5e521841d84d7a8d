#pragma once

#include "ui/layers/overlays.h"

// Everything between the tap on the title and the first screen of the game: login, terms, names,
// master data, prologue, downloads. What goes wrong leads back to the title.
class TitleLoadingLayer : public LoadingLayer {
public:
    static TitleLoadingLayer* create() { return createObject<TitleLoadingLayer>(); }
    void onEnterTransitionDidFinish() override;

    // In this order.
    void login();
    void termsProcess();
    void nameSetProcess();
    void masterUpdate();
    void prologueProcess();
    void downloadProcess();
    void loginVoiceProcess();

private:
    void ask(Node* dialog);
    void sendLogin(std::function<void()> then);
};
