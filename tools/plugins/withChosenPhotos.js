const { withMainActivity } = require('expo/config-plugins');

const keepChosen = `
  override fun onActivityResult(requestCode: Int, resultCode: Int, data: android.content.Intent?) {
    super.onActivityResult(requestCode, resultCode, data)
    val chosen = data?.data ?: data?.clipData?.getItemAt(0)?.uri
    // Most answers aren't photos, and a full phone is no reason to end.
    runCatching {
      val isPhoto = chosen != null && contentResolver.getType(chosen)?.startsWith("image/") == true
      java.io.File(cacheDir, "chosen.txt").writeText(if (isPhoto) chosen.toString() else "")
    }
  }
`;

/**
 * Makes the Android activity store the address of a chosen photo. Android may close the app while the user chooses. The result
 * then arrives at the next start before the JavaScript runs, and expo-image-picker no longer knows that it has opened the photo
 * library.
 */
exports.withChosenPhotos = (config) =>
  withMainActivity(config, (activity) => {
    const { modResults } = activity;
    modResults.contents = modResults.contents.replace(/class MainActivity.*/, `$&${keepChosen}`);
    return activity;
  });
