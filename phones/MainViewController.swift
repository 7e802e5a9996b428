import Capacitor
import WebKit

/// The app's page.
class MainViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        guard let handler = webView?.uiDelegate as? WKScriptMessageHandler else {
            fatalError("The web view hands its messages to somebody else now.")
        }
        let messages = webView?.configuration.userContentController
        messages?.removeScriptMessageHandler(forName: "bridge")
        messages?.add(MainFrameHandler(handler), name: "bridge")
        keepStorageOnPhone()
    }

    /// A backup would carry the guest's tokens to other places.
    private func keepStorageOnPhone() {
        var storage = URL.libraryDirectory.appending(path: "WebKit", directoryHint: .isDirectory)
        try? FileManager.default.createDirectory(at: storage, withIntermediateDirectories: true)
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? storage.setResourceValues(values)
    }
}

/// Lets the app itself reach the phone's plugins, and no page of a gateway or a bank in one of its frames.
private class MainFrameHandler: NSObject, WKScriptMessageHandler {
    private let handler: WKScriptMessageHandler

    init(_ handler: WKScriptMessageHandler) {
        self.handler = handler
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            handler.userContentController(controller, didReceive: message)
        }
    }
}
