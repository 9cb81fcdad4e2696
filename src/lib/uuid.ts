/** The version 4 UUID made of 16 random bytes. */
export function formatUuidV4(bytes: Uint8Array): string {
  if (bytes.length !== 16) throw new Error("UUID v4 requires exactly 16 bytes");
  const hex = Array.from(bytes, (byte, index) => {
    let value = byte;
    if (index === 6) value = (byte & 0x0f) | 0x40;
    if (index === 8) value = (byte & 0x3f) | 0x80;
    return value.toString(16).padStart(2, "0");
  }).join("");
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20)].join("-");
}

/** A new random UUID, also on a plain-HTTP address, where browsers withhold their own generator. */
export function createUuidV4(): string {
  if (typeof crypto.randomUUID === "function") return crypto.randomUUID();
  return formatUuidV4(crypto.getRandomValues(new Uint8Array(16)));
}
