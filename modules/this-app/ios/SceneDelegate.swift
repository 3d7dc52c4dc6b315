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
  }
}
