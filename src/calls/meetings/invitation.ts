export interface MeetingInvitation {
  title: string;
  joinUrl: string;
  startUrl: string;
  host: string;
  /** The server has set a password for the participants. */
  protected: boolean;
}

/** Stands in for the name that nobody has given a meeting. */
export const unnamedMeeting = "그룹 회의";

export type MeetingMode = "join" | "start";

const cardText =
  /^\*\*그룹 회의(?: · (?<title>.*))?\*\*\n\[회의실 참여\]\((?<address>https:\/\/[^\s)]+)\)(?:\n(?<note>.*))?$/;
const protectedNote = "비밀번호로 보호된 회의 · 호스트가 시작한 뒤 참여할 수 있습니다.";
const joinPath = /^\/join\/([0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12})$/i;

/** Reads the message that invites to a meeting; any other form is an ordinary message. */
export function parseMeetingCard(text: string): MeetingInvitation | undefined {
  const { title = "", address = "", note = "" } = cardText.exec(text)?.groups ?? {};
  if (note !== "" && note !== protectedNote) return undefined;
  const url = URL.parse(address);
  const [, room] = joinPath.exec(url?.pathname ?? "") ?? [];
  if (!url || room === undefined || /[?#]/.test(address) || url.username !== "" || url.password !== "") {
    return undefined;
  }
  const startUrl = new URL("/newroom", url);
  startUrl.searchParams.set("room", room);
  return {
    title: title.replaceAll(/\\([\\`*_{}[\]()<>#!|~])/g, "$1").replaceAll("@\u200b", "@") || unnamedMeeting,
    joinUrl: url.href,
    startUrl: startUrl.href,
    host: url.host,
    protected: note !== "",
  };
}

const token = /^[\w-]+\.[\w-]+\.[\w-]+$/;
const controlCharacter = /\p{Cc}/u;

/**
 * Adds who enters the meeting to its address. It stands in the fragment, which the browser keeps from every server
 * on the way.
 */
export function buildMeetingLaunchUrl(address: string, participantName: string, participantToken: string) {
  const url = new URL(address);
  const parameters = new URLSearchParams();
  if (participantToken.length <= 2048 && token.test(participantToken)) {
    parameters.set("ondrel-token", participantToken);
    if (url.pathname === "/newroom") parameters.set("ondrel-host", "1");
  } else if (isPlainName(participantName)) {
    parameters.set("ondrel-name", participantName.trim());
  }
  if (parameters.size === 0) return address;
  url.hash = parameters.toString();
  return url.href;
}

function isPlainName(name: string): boolean {
  return name.trim() !== "" && name.length <= 80 && !/[<>]/.test(name) && !controlCharacter.test(name);
}
