import ExpoModulesCore
import UIKit

private typealias Fill = @convention(block) (NSObject) -> Void
private typealias Make = @convention(c) (AnyClass, Selector, @escaping Fill) -> NSObject

/// The library for calls asks the application how the phone is held. What is built for iOS 27 gets no answer there, and one's
/// picture would lie on its side for the others. The library can also follow a window's scene, but its React Native half
/// doesn't tell it to. It is called by name: where a version lacks something of this, calls are as they were.
public final class UprightCallsModule: Module {
  private static var turns: NSKeyValueObservation?

  public func definition() -> ModuleDefinition {
    Name("UprightCalls")

    OnCreate {
      // Scripts that begin anew find it done.
      _ = UprightCallsModule.turnCameras
    }
  }

  /// Has each camera that the library makes follow the scene.
  private static let turnCameras: Void = {
    let optionsWithBlock = NSSelectorFromString("optionsWithBlock:")
    guard let options = NSClassFromString("TVICameraSourceOptions"),
      let method = class_getClassMethod(options, optionsWithBlock)
    else {
      return
    }
    let make = unsafeBitCast(method_getImplementation(method), to: Make.self)
    let makeTurning: @convention(block) (AnyClass, @escaping Fill) -> NSObject = { type, fill in
      make(type, optionsWithBlock) { builder in
        fill(builder)
        UprightCallsModule.followScene(builder)
      }
    }
    method_setImplementation(method, imp_implementationWithBlock(makeTurning))
  }()

  private static func followScene(_ builder: NSObject) {
    let trackerWithScene = NSSelectorFromString("trackerWithScene:")
    let sceneHasTurned = NSSelectorFromString("sceneInterfaceOrientationDidChange:")
    guard let found = NSClassFromString("TVIUserInterfaceTracker"),
      class_getClassMethod(found, trackerWithScene) != nil,
      class_getClassMethod(found, sceneHasTurned) != nil,
      builder.responds(to: NSSelectorFromString("setOrientationTracker:")),
      let scene = SceneGeometry.windowScene()
    else {
      return
    }
    let trackers = found as AnyObject
    builder.setValue(trackers.perform(trackerWithScene, with: scene)?.takeUnretainedValue(), forKey: "orientationTracker")
    turns = scene.observe(\.effectiveGeometry) { scene, _ in
      _ = trackers.perform(sceneHasTurned, with: scene)
    }
  }
}
