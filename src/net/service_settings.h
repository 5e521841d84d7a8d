#pragma once

#include <string>

// How the game reaches its server, the store and the attribution service. The program may change
// these before it launches the game.
struct ServiceSettings {
    long connectTimeout = 30; // seconds
    long readTimeout = 60;

    // The store's public key: base64 of a DER-encoded RSA key.
    std::string storePublicKey;
    std::string attributionAppToken = "qm7dxe3wtsa9";
    int attributionEnvironment = 1;
    int attributionLogLevel = 2;
    std::string revenueEvent = "k4pq7d";
    std::string purchaseEvent = "mazret";
    std::string tutorialEvent = "k7wz4d";
};

ServiceSettings& serviceSettings();
