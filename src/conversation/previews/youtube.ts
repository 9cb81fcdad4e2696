import { parseHttpUrl } from "../../lib/http-url";

/** The video that an address of YouTube names; undefined for any other address. */
export function getYouTubeVideoId(address: string): string | undefined {
  const url = parseHttpUrl(address);
  if (!url) return undefined;
  const [first, second] = url.pathname.split("/").filter((segment) => segment !== "");
  let id: string | null | undefined;
  if (url.hostname === "youtu.be") id = first;
  else if (!/(?:^|\.)youtube\.com$/.test(url.hostname)) return undefined;
  else if (url.pathname === "/watch") id = url.searchParams.get("v");
  else if (/^(?:embed|live|shorts)$/.test(first ?? "")) id = second;
  return id && /^[\w-]{11}$/.test(id) ? id : undefined;
}
