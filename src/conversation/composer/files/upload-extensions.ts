/** Whether the team's policy lets a file of this name be uploaded. */
export function isUploadExtensionAllowed(fileName: string, allowedExtensions: readonly string[]): boolean {
  if (allowedExtensions.includes("*")) return true;
  const name = fileName.toLowerCase();
  return allowedExtensions.some((extension) => name.endsWith(`.${extension}`));
}

/** The types that the file picker offers; undefined offers every file. */
export function buildUploadAcceptList(allowedExtensions: readonly string[]): string | undefined {
  if (allowedExtensions.includes("*")) return undefined;
  return allowedExtensions.map((extension) => `.${extension}`).join(",");
}
