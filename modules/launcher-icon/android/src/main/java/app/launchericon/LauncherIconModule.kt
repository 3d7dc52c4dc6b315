package app.launchericon

import android.content.ComponentName
import android.content.Context
import android.content.pm.PackageManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Each icon of the app is an alias of its main activity. */
class LauncherIconModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("LauncherIcon")

    // The chosen one comes first: an app without any icon would lose its place on the home screen.
    AsyncFunction("choose") { chosen: String, others: List<String> ->
      switchAlias(chosen, PackageManager.COMPONENT_ENABLED_STATE_ENABLED)
      others.forEach { switchAlias(it, PackageManager.COMPONENT_ENABLED_STATE_DISABLED) }
    }
  }

  private fun switchAlias(name: String, state: Int) {
    val alias = ComponentName(context.packageName, "${context.packageName}.$name")
    context.packageManager.setComponentEnabledSetting(alias, state, PackageManager.DONT_KILL_APP)
  }
}
