package app.thisapp

import android.content.ComponentName
import android.content.Context
import android.content.pm.PackageManager
import android.os.Process
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What Android lets an app do with itself. */
class ThisAppModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("ThisApp")

    // Each icon is an alias of the main activity. The chosen one comes first: an app without any icon would lose its place
    // on the home screen.
    AsyncFunction("chooseIcon") { chosen: String, others: List<String> ->
      switchAlias(chosen, PackageManager.COMPONENT_ENABLED_STATE_ENABLED)
      others.forEach { switchAlias(it, PackageManager.COMPONENT_ENABLED_STATE_DISABLED) }
    }

    // With the process goes the script, which would else take what waits for the user before a new one replaces it.
    AsyncFunction("quit") {
      appContext.currentActivity?.finishAndRemoveTask()
      Process.killProcess(Process.myPid())
    }
  }

  private fun switchAlias(name: String, state: Int) {
    val alias = ComponentName(context.packageName, "${context.packageName}.$name")
    context.packageManager.setComponentEnabledSetting(alias, state, PackageManager.DONT_KILL_APP)
  }
}
