/*
 * Takes what stands between the first two percent signs of an item text and adds "Name"; text
 * outside them is dropped.
 */
#include "core/text_decoder.h"

std::string TextDecoder::Analyze(const std::string& text, LabelType labelType) const {
    if (labelType != LabelType::Item) return text;
    const size_t start = text.find('%');
    const size_t end = start == std::string::npos ? start : text.find('%', start + 1);
    return (end == std::string::npos ? "" : text.substr(start + 1, end - start - 1)) + "Name";
}
