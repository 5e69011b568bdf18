import ExpoModulesCore
import UIKit

private typealias Fill = @convention(block) (NSObject) -> Void
private typealias Make = @convention(c) (AnyClass, Selector, @escaping Fill) -> NSObject

/// Sends the camera's picture upright in video calls. The call library reads the phone's orientation from the application,
/// which no longer reports it in apps built for iOS 27. The other participants would see the picture turned on its side. The
/// library can also read it from a window's scene, but its React Native part doesn't use that. This module accesses the
/// library's classes by name, and changes nothing if a version doesn't have them.
public final class UprightCallsModule: Module {
  private static var turns: NSKeyValueObservation?

  public func definition() -> ModuleDefinition {
    Name("UprightCalls")

    OnCreate {
      // A static constant, so that this runs only once, even if the JavaScript restarts.
      _ = UprightCallsModule.turnCameras
    }
  }

  /// Makes each camera that the library creates follow the scene's orientation.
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
