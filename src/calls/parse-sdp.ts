export interface MediaSection {
  index: number;
  lines: string[];
  mid: string | undefined;
  /** Names the generation of the candidates. */
  ufrag: string | undefined;
  candidates: string[];
}

const fragmentPrefix = "a=ice-ufrag:";

const findValue = (lines: readonly string[], prefix: string) =>
  lines.find((line) => line.startsWith(prefix))?.slice(prefix.length);

/** Splits a session description into what holds for all of it and its media sections. */
export function parseSdp(sdp: string): { session: string[]; media: MediaSection[] } {
  const [session = [], ...sections] = sdp
    .split(/^(?=m=)/m)
    .map((part) => part.split(/\r?\n/).filter((line) => line !== ""));
  const media = sections.map((lines, index) => ({
    index,
    lines,
    mid: findValue(lines, "a=mid:"),
    ufrag: findValue(lines, fragmentPrefix) ?? findValue(session, fragmentPrefix),
    candidates: lines.filter((line) => line.startsWith("a=candidate:")),
  }));
  return { session, media };
}

/** The generation of a description's candidates: an ICE restart begins a new one. */
export const findFragment = (sdp: string): string | undefined => parseSdp(sdp).media[0]?.ufrag;

export const hasCandidate = (sdp: string | undefined): boolean => /(?:^|\n)a=candidate:/.test(sdp ?? "");
