#pragma once
#include <string>

// UTF-8 to wide texts (one code point in each character) and back. A text that does not fit is cut at a
// whole character. A null text or, for utf82unicode, a capacity not above the input's bytes answers false.
// `outLen` is the capacity and becomes the length written; characters above U+FFFF are left out.
bool utf82unicode(const char* in, int inLen, wchar_t* out, int& outLen);
bool utf82unicode(const char* in, wchar_t* out, int outLen);
// A capacity below 1 sets no limit: `out` then holds 3 bytes for each character and the terminator.
bool unicode2utf8(const wchar_t* in, int inLen, char* out, int& outLen);
bool unicode2utf8(const wchar_t* in, char* out, int outLen);

// Display width: a Chinese character counts 2, a European one 1.
int countStringCN2EU1_utf8(const char* text);
int countStringCN2EU1_unicode(const wchar_t* text);
bool limitStringCN2EU1_utf8(char* text, int maxWidth);  // true when it had to cut
bool limitStringCN2EU1_unicode(wchar_t* text, int maxWidth);

// A text as table files hold it; `fold` takes the accents off capitals. Valid until the next call;
// `outLen` counts the terminator.
const char* filterString(const char* text, int& outLen, bool fold);

std::wstring wstring_cast(const int& value);
std::wstring wstring_cast(const float& value);  // two decimals
wchar_t C2W(char c);
wchar_t* cstr2wstr(const char* in, wchar_t* out);
std::wstring cstr2wstr(const char* in);
