Pod::Spec.new do |s|
  s.name = 'KeyWindow'
  s.version = '1.0.0'
  s.summary = 'Finds the window that pickers and sheets open over'
  s.license = 'UNLICENSED'
  s.author = 'Quillmoor'
  s.homepage = 'https://quillmoor.com'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
