#pragma once

#include <string>

// How the game reaches its servers, the store and the attribution service. The program may change
// these before it launches the game.
struct ServiceSettings {
    // "https://host", without a "/" at the end. Empty: the game server serves these too.
    std::string downloadHost;
    std::string imageHost;
    std::string helpHost;
    std::string caFile; // the only certificates to trust; empty: the system's

    int connectTimeout = 30; // seconds
    int readTimeout = 60;

    std::string storePublicKey; // base64 of a DER-encoded RSA key
    std::string attributionAppToken = "qm7dxe3wtsa9";
    int attributionEnvironment = 1;
    int attributionLogLevel = 2;
    std::string revenueEvent = "k4pq7d";
    std::string purchaseEvent = "mazret";
    std::string tutorialEvent = "k7wz4d";

    // "read-timeout=5". False when there is no such setting, or a number is wanted and none is given.
    bool set(const std::string& assignment);
    static std::string listNames();
};

ServiceSettings& serviceSettings();
