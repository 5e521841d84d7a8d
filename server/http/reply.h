#pragma once

#include "server/http/json.h"

namespace server {

// The body of an answer that went well: reply.add("userData", ...).add("missionList", ...).
class Reply {
public:
    Reply() : json_(text_) {
        json_.StartObject();
        json_.Key("headerData");
        json_.StartObject();
        add("retCode", 0).add("retMsg", std::string()).add("retSubCode", 0);
        json_.EndObject();
    }

    template <class T>
    Reply& add(const char* name, const T& value) {
        json_.Key(name);
        write(json_, value);
        return *this;
    }

    // Instead of everything added: a body made beforehand.
    void replace(std::string body) { whole_ = std::move(body); }

    std::string finish() {
        if (!whole_.empty()) return std::move(whole_);
        json_.EndObject();
        return {text_.GetString(), text_.GetSize()};
    }

private:
    rapidjson::StringBuffer text_;
    JsonWriter json_;
    std::string whole_;
};

} // namespace server
