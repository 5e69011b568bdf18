package com.quillmoor.webpages

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What web pages keep on the phone: no library forgets more of it than the cookies. */
class WebPagesModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebPages")

    AsyncFunction<Unit>("forget") {
      val cookies = CookieManager.getInstance()
      // The phone writes that down later by itself. If the app is ended first, they are there again.
      cookies.removeAllCookies { cookies.flush() }
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}
