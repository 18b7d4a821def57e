#pragma once

#include "peers/SimulatedCloudState.h"

// What a client asks of the simulated cloud.
struct SimulatedCloudCall {
    std::map<std::string, std::string> fields;  // of the query and of the form
    Json body;                                  // null unless it is JSON
    std::string session;
    std::string account;  // whose session it is; empty: none
    std::string address;  // of the cloud, as the client knows it

    std::string operator[](const std::string& field) const {
        const auto found = fields.find(field);
        return found == fields.end() ? "" : found->second;
    }
};

// And what it answers.
struct SimulatedCloudReply {
    int status = 1;  // 1: done
    std::string tips = "";
    Json data = nullptr;
    std::string session = "";  // a new one
};

using SimulatedCloudEndpoint = std::function<SimulatedCloudReply(const SimulatedCloudCall&)>;
using SimulatedCloudEndpoints = std::map<std::string, SimulatedCloudEndpoint>;  // by path
