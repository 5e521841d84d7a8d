#pragma once

#include "animation/document/element.h"
#include "engine/files/byte_buffer.h"

#include <memory>
#include <string>

namespace pugi {
class xml_document;
}

namespace FlashMotion {

// A parsed document. Its elements are read once, right after loading, and live until the next load.
class FLDocument {
public:
    FLDocument();
    virtual ~FLDocument();
    virtual int getFrameRate() const { return frameRate_; }
    virtual int getStageWidth() const { return stageWidth_; }
    virtual int getStageHeight() const { return stageHeight_; }
    virtual const std::string& getDocumentName() const { return name_; }
    const std::shared_ptr<FLElement>& getRootElement() const { return root_; }

    // From the bound archives, else from the file system. False when missing or damaged; the document
    // is then what it was.
    bool loadXML(const std::string& path, const std::string& = "");
    // From the file system only.
    bool loadBinary(const std::string& documentName, const std::string& fullPath);

    // The same from bytes at hand.
    bool readXML(const std::string& documentName, ByteBuffer text);
    bool readBinary(const std::string& documentName, const ByteBuffer& bytes);

private:
    int frameRate_ = 30;
    int stageWidth_ = 0;
    int stageHeight_ = 0;
    std::string name_;
    ByteBuffer text_; // parsed in place
    std::unique_ptr<pugi::xml_document> xml_;
    std::shared_ptr<FLElement> root_;
};

} // namespace FlashMotion
