import ExpoModulesCore
import UIKit

private typealias Find = @convention(c) (UIApplication, Selector) -> UIWindow?

/// Makes sure that the application has a key window. The system's pickers, its sheets for sharing and mail, and sign-ins open
/// over that window. In apps with scenes, the application may not know its key window, and nothing would open. This module
/// then returns the window of the front scene.
public final class KeyWindowModule: Module {
  public func definition() -> ModuleDefinition {
    Name("KeyWindow")

    OnCreate {
      // A static constant, so that this runs only once, even if the JavaScript restarts.
      _ = KeyWindowModule.lookInScene
    }
  }

  private static let lookInScene: Void = {
    let keyWindow = NSSelectorFromString("keyWindow")
    guard let method = class_getInstanceMethod(UIApplication.self, keyWindow) else {
      return
    }
    let find = unsafeBitCast(method_getImplementation(method), to: Find.self)
    let findAnyway: @convention(block) (UIApplication) -> UIWindow? = { application in
      // Don't read `isKeyWindow` here: a window may ask the application, which would call this function again. The app's own
      // window comes first.
      find(application, keyWindow) ?? SceneGeometry.foregroundScene()?.windows.first
    }
    method_setImplementation(method, imp_implementationWithBlock(findAnyway))
  }()
}
