import ExpoModulesCore
import UIKit

/// Hides the app in screenshots, recordings and mirrored screens. It stays visible on the phone itself.
public final class HiddenWindowModule: Module {
  /// A password field, whose content iOS leaves out of screenshots and recordings. The app's window is put into it.
  private var field: UITextField?
  private var window: UIWindow?
  private var parent: CALayer?

  public func definition() -> ModuleDefinition {
    Name("HiddenWindow")

    // The JavaScript restarts and doesn't know that the window is hidden.
    OnDestroy {
      DispatchQueue.main.async {
        self.show()
      }
    }

    AsyncFunction("hide") {
      self.hide()
    }.runOnQueue(.main)

    AsyncFunction("show") {
      self.show()
    }.runOnQueue(.main)
  }

  private func hide() {
    guard self.field == nil, let window = SceneGeometry.keyWindow(), let parent = window.layer.superlayer else {
      return
    }
    let field = UITextField()
    field.isSecureTextEntry = true
    field.isUserInteractionEnabled = false
    field.backgroundColor = UIColor.clear
    field.frame = window.bounds
    parent.addSublayer(field.layer)

    guard let hidden = field.layer.sublayers?.first else {
      field.layer.removeFromSuperlayer()
      return
    }
    window.layer.removeFromSuperlayer()
    hidden.addSublayer(window.layer)
    self.field = field
    self.window = window
    self.parent = parent
  }

  private func show() {
    guard let field = self.field, let window = self.window, let parent = self.parent else {
      return
    }
    window.layer.removeFromSuperlayer()
    parent.addSublayer(window.layer)
    field.layer.removeFromSuperlayer()
    self.field = nil
    self.window = nil
    self.parent = nil
  }
}
