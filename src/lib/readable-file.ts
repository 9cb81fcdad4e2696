/** Whether a file can still be read: a folder cannot, nor what was moved or changed since it was picked. */
export async function isReadable(file: File): Promise<boolean> {
  try {
    await file.slice(0, 1).arrayBuffer();
    return true;
  } catch {
    return false;
  }
}
