package app.korvanta.printer

import android.graphics.Bitmap
import android.graphics.BitmapFactory
import kotlin.math.roundToInt

/**
 * Returns the printer command that prints a picture. Shrinks the picture to the maximum width and height in dots, and keeps its
 * proportions.
 */
internal fun rasterOf(file: ByteArray, maxWidth: Int, maxHeight: Int): ByteArray {
  val size = BitmapFactory.Options().apply { inJustDecodeBounds = true }
  BitmapFactory.decodeByteArray(file, 0, file.size, size)
  require(size.outWidth > 0 && size.outHeight > 0) { "The logo is no picture." }

  val scale = minOf(1f, maxWidth.toFloat() / size.outWidth, maxHeight.toFloat() / size.outHeight)
  val width = maxOf(1, (size.outWidth * scale).roundToInt())
  val height = maxOf(1, (size.outHeight * scale).roundToInt())
  // Load a large photo at a lower resolution, because the whole photo may not fit into the memory.
  val coarse = BitmapFactory.Options().apply { inSampleSize = (1 / scale).toInt() }
  val picture = requireNotNull(BitmapFactory.decodeByteArray(file, 0, file.size, coarse)) { "The logo is no picture." }

  val pixels = IntArray(width * height)
  Bitmap.createScaledBitmap(picture, width, height, true).getPixels(pixels, 0, width, 0, 0, width, height)
  return rasterCommand(pixels, width, height)
}

/**
 * Returns the command "GS v 0" with one bit for each dot. Each row begins with a new byte, and the leftmost dot is the highest
 * bit.
 */
internal fun rasterCommand(pixels: IntArray, width: Int, height: Int): ByteArray {
  val rowBytes = (width + 7) / 8
  val head = intArrayOf(29, 118, 48, 0, rowBytes, rowBytes shr 8, height, height shr 8)
  val command = ByteArray(head.size + rowBytes * height) { head.getOrElse(it) { 0 }.toByte() }
  for (y in 0 until height) {
    for (x in 0 until width) {
      val at = head.size + y * rowBytes + x / 8
      if (isInk(pixels[y * width + x])) command[at] = (command[at].toInt() or (0x80 shr (x % 8))).toByte()
    }
  }
  return command
}

/** Whether to print a dot for this pixel. Transparent pixels stay white. */
private fun isInk(argb: Int): Boolean {
  val brightness = (299 * (argb shr 16 and 255) + 587 * (argb shr 8 and 255) + 114 * (argb and 255)) / 1000
  return (255 - brightness) * (argb ushr 24) / 255 >= 96
}
