import QtWebView

// A file of its own, so that packages for phones have the web view: they get what such files import.
WebView {}
