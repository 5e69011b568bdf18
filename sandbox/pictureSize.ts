/** Returns the size of a PNG or JPEG image, or `undefined` for other files. */
export const pictureSize = (file: Buffer) => {
  if (file.toString('latin1', 1, 4) === 'PNG') return { width: file.readUInt32BE(16), height: file.readUInt32BE(20) };
  if (file.readUInt16BE(0) !== 0xffd8) return undefined;
  for (let place = 2; place + 9 < file.length; place += 2 + file.readUInt16BE(place + 2)) {
    const mark = file[place + 1];
    // These three markers are in the range of the frame markers, but don't start a frame.
    const isFrame = mark >= 0xc0 && mark <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(mark);
    if (isFrame) return { width: file.readUInt16BE(place + 7), height: file.readUInt16BE(place + 5) };
  }
  return undefined;
};
