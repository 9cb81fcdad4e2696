/** Whether a link of a text may be followed: a relative address, or one of the schemes that only open something. */
export function isSafeLinkTarget(target: string): boolean {
  return target !== "" && /^(?:(?:https?|ircs?|mailto|xmpp):|[^:/?#]*(?:[/?#]|$))/i.test(target);
}

const attachmentsPath = "/api/v1/attachments/";

/**
 * The address of an image that a text may show to its readers: an attachment's as written, or one on the secure
 * web; undefined for any other.
 */
export function safeMarkdownImageUrl(address: string): string | undefined {
  if (address.startsWith("/")) {
    // "/api/v1/attachments/../session" would make every reader ask the server for something else.
    const base = "https://client.invalid";
    const path = URL.canParse(address, base) ? new URL(address, base).pathname : "";
    return address.startsWith(attachmentsPath) && path.startsWith(attachmentsPath) ? address : undefined;
  }
  if (!URL.canParse(address)) return undefined;
  const url = new URL(address);
  return url.protocol === "https:" ? url.href : undefined;
}
