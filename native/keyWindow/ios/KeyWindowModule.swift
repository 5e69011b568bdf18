import ExpoModulesCore
import UIKit

private typealias Find = @convention(c) (UIApplication, Selector) -> UIWindow?

/// The system's pickers, its sheets for sharing and mail, and sign-ins open over the application's key window. Since apps have
/// scenes, an application may not know it, and nothing would open. Then it is the window of the scene in front.
public final class KeyWindowModule: Module {
  public func definition() -> ModuleDefinition {
    Name("KeyWindow")

    OnCreate {
      // Scripts that begin anew find it done.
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
      // Whether a window is the key one may be asked of the application, so none is asked here. The app's own is the lowest.
      find(application, keyWindow) ?? SceneGeometry.foregroundScene()?.windows.first
    }
    method_setImplementation(method, imp_implementationWithBlock(findAnyway))
  }()
}
