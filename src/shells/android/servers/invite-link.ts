const isControlCharacter = (character: string) => character < " " || character === "\x7f";

function isPlainText(text: string, maxLength: number): boolean {
  const hasLength = text.length > 0 && text.length <= maxLength;
  return hasLength && text === text.trim() && ![...text].some(isControlCharacter);
}

const place = "//server/add?";

/** The link's query. It is taken apart by hand, as older web views know nothing of schemes such as ours. */
function readQuery(link: string): URLSearchParams | undefined {
  const colon = link.indexOf(":");
  const rest = link.slice(colon + 1);
  const isInvitation = link.slice(0, colon).toLowerCase() === "pellora" && rest.startsWith(place);
  return isInvitation && !rest.includes("#") ? new URLSearchParams(rest.slice(place.length)) : undefined;
}

/** The server that a link invites to; fails when it could lead anywhere else. */
export function parseServerInviteLink(link: string): { serverUrl: string } {
  const query = isPlainText(link, 4096) ? readQuery(link) : undefined;
  if (query === undefined || [...query.keys()].join() !== "url") {
    throw new Error("서버 초대 링크가 올바르지 않습니다.");
  }
  const address = query.get("url") ?? "";
  if (!isPlainText(address, 2048) || !URL.canParse(address)) {
    throw new Error("초대된 서버 주소가 올바르지 않습니다.");
  }
  const { protocol, href, origin, port } = new URL(address);
  // Names, passwords, paths, queries and fragments would all stand in the full address.
  if (protocol !== "https:" || href !== `${origin}/` || port === "0") {
    throw new Error("초대된 서버는 HTTPS 원점이어야 합니다.");
  }
  return { serverUrl: origin };
}
