import ExpoModulesCore
import UIKit

/// Keeps the app out of screenshots, recordings and mirrored screens. On the phone itself it goes on as before.
public final class HiddenWindowModule: Module {
  /// An iPhone shows nobody else what lies in the field of a password.
  private var field: UITextField?
  private var window: UIWindow?
  private var parent: CALayer?

  public func definition() -> ModuleDefinition {
    Name("HiddenWindow")

    // The scripts begin anew, and know nothing of it.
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
