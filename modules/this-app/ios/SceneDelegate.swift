internal import Expo
internal import ExpoQuickActions
import UIKit

/// Starts the app on iOS. `tools/iosProject.ts` puts it in the place of Expo's, which adds nothing to its base class.
@objc(SceneDelegate)
class SceneDelegate: ExpoAppSceneDelegate {
  override func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
    // The shortcut that starts the app would be told before the script listens. So the module keeps it for the script, as it
    // does where there are no scenes.
    if let shortcut = options.shortcutItem {
      _ = ExpoQuickActionsAppDelegate().application(.shared, didFinishLaunchingWithOptions: [.shortcutItem: shortcut])
    }
    super.scene(scene, willConnectTo: session, options: options)

    // The system asks the field that gets the keyboard whether it takes pictures. To tell, it would read the clipboard, and
    // can be kept waiting for seconds. React Native 0.89 answers by itself.
    let no: @convention(block) (AnyObject) -> Bool = { _ in false }
    for field in ["RCTUITextField", "RCTUITextView"] {
      class_addMethod(NSClassFromString(field), Selector(("supportsImagePaste")), imp_implementationWithBlock(no), "B@:")
    }

    // A Vietnamese keyboard makes "á" of "as" also in fields for plain letters and addresses, which would lose it. They get an
    // English one, where the phone has it. React Native asks here too, to leave a dictation alone.
    typealias InputMode = @convention(c) (UITextField, Selector) -> UITextInputMode?
    let name = #selector(getter: UITextField.textInputMode)
    let usual = unsafeBitCast(class_getMethodImplementation(UITextField.self, name), to: InputMode.self)
    let plain: @convention(block) (UITextField) -> UITextInputMode? = { field in
      let mode = usual(field, name)
      let isPlain = field.keyboardType == .asciiCapable || field.keyboardType == .emailAddress
      guard isPlain, mode?.primaryLanguage != "dictation" else { return mode }
      return UITextInputMode.activeInputModes.first { $0.primaryLanguage?.hasPrefix("en") == true } ?? mode
    }
    class_addMethod(NSClassFromString("RCTUITextField"), name, imp_implementationWithBlock(plain), "@@:")
  }
}
