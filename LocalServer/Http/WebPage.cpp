/*
 * Fills one fixed right-to-left page with a title, a picture and content, and answers it as UTF-8
 * HTML.
 */
#include "Http/WebPage.h"

namespace LocalServer {

static const QString Page = R"(<!DOCTYPE html>
<html lang="fa" dir="rtl">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>%1</title>
<style>
body { background: #0a2457; color: white; font: 1.1em/1.8 sans-serif; margin: auto; max-width: 32em;
       padding: 1em }
img { border-radius: 1em; width: 100% }
ul { display: grid; gap: .6em; grid-template-columns: repeat(auto-fill, minmax(13em, 1fr)); padding: 0 }
li { background: #f6c84c; border-radius: .5em; color: #0a2457; direction: ltr; font: bold 1.2em monospace;
     letter-spacing: .1em; list-style: none; padding: .6em; text-align: center }
</style>
<img src="/media/%2" alt="">
%3)";

HttpAnswer WebPage(const QString& title, const QString& picture, const QString& content)
{
    // One call with all three texts replaces the markers in a single pass, so a "%2" inside the
    // title stays as it is. Chained calls would put the picture there.
    return {.Body = Page.arg(title, picture, content).toUtf8(), .ContentType = "text/html; charset=utf-8"};
}

}
