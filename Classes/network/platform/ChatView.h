#pragma once

// The chat is a web page over the game. Its address carries the session: only a configured https page is opened.
void ShowChatView();                     // for scripts
void openChatPage(bool withDomain);      // whether the page is told the game area's address
