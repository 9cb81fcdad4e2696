export type ClientPlatform = "android" | "windows" | "mac" | "linux";

/** The operating system that the page is read on, as far as an app exists for it. */
export function detectClientPlatform(userAgent = navigator.userAgent): ClientPlatform | undefined {
  const agent = userAgent.toLowerCase();
  // Android devices name Linux as well.
  if (agent.includes("android")) return "android";
  if (agent.includes("windows")) return "windows";
  if (agent.includes("macintosh") || agent.includes("mac os")) return "mac";
  return agent.includes("linux") ? "linux" : undefined;
}
