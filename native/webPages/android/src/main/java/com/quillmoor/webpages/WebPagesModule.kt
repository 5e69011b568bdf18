package com.quillmoor.webpages

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Deletes all data that web pages have stored on the phone. The available libraries only delete the cookies. */
class WebPagesModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebPages")

    AsyncFunction<Unit>("forget") {
      val cookies = CookieManager.getInstance()
      // Without `flush` the phone saves the change later, and the cookies come back if the app is closed before that.
      cookies.removeAllCookies { cookies.flush() }
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}
