package app.thisapp

import android.app.Activity
import android.content.Context
import android.os.Bundle
import android.text.InputType
import android.widget.EditText
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactActivityLifecycleListener

/**
 * The script asks for a keyboard that writes letters as they are pressed by "visible-password". React Native hands that on
 * without the class of text, by which many keyboards don't know it, and drops it where a hidden password is shown.
 */
class PlainKeyboardPackage : Package {
  override fun createReactActivityLifecycleListeners(context: Context): List<ReactActivityLifecycleListener> =
    listOf(PlainKeyboard)
}

private object PlainKeyboard : ReactActivityLifecycleListener {
  private const val KIND = InputType.TYPE_CLASS_TEXT or InputType.TYPE_TEXT_VARIATION_VISIBLE_PASSWORD

  override fun onCreate(activity: Activity, savedInstanceState: Bundle?) {
    // A field may change its kind while it has the focus. It is drawn then, as when it gets the focus.
    activity.window.decorView.viewTreeObserver.addOnPreDrawListener {
      val field = activity.currentFocus as? EditText
      if (field != null && field.inputType and InputType.TYPE_MASK_CLASS == 0) field.inputType = field.inputType or KIND
      true
    }
  }
}
