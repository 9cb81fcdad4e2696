import { serverNow } from "../../../api/server-clock";
import { type Announcement, computeContrastRatio } from "../../../contracts/announcements";
import type { AnnouncementFields } from "../../../contracts/console/announcements";
import type { KnownText } from "../../../language/texts";

export const defaultAnnouncementFields: AnnouncementFields = {
  title: "",
  text: "",
  publicationState: "draft",
  startsAt: null,
  endsAt: null,
  displayOrder: 0,
  backgroundColor: "#1C58D9",
  textColor: "#FFFFFF",
  allowDismissal: true,
};

export function toAnnouncementFields({
  id: _id,
  revision: _revision,
  createdAt: _createdAt,
  updatedAt: _updatedAt,
  attachments: _attachments,
  ...fields
}: Announcement): AnnouncementFields {
  return fields;
}

/**
 * The opened announcement with the files that an answer tells of. Where somebody else has changed its text meanwhile it
 * keeps its revision too, so that saving cannot undo that change unseen.
 */
export function adoptAttachments(opened: Announcement, answer: Announcement): Announcement {
  const [before, now] = [opened, answer].map((one) => JSON.stringify(toAnnouncementFields(one)));
  return before === now ? answer : { ...opened, attachments: answer.attachments };
}

const readableContrast = 4.5;
const longestText = 8000;

export const isColor = (text: string) => /^#[0-9A-F]{6}$/i.test(text);

type Colors = Pick<AnnouncementFields, "backgroundColor" | "textColor">;

/** How well the text stands out; nothing while a colour is still being typed. */
export function measureContrast({ backgroundColor, textColor }: Colors) {
  if (!isColor(backgroundColor) || !isColor(textColor)) return undefined;
  const ratio = computeContrastRatio(backgroundColor, textColor);
  return { ratio, isReadable: ratio >= readableContrast };
}

/** A new background takes a text along that could not be read on it. */
export function applyAnnouncementBackground(textColor: string, backgroundColor: string): Partial<Colors> {
  if (!isColor(backgroundColor) || measureContrast({ backgroundColor, textColor })?.isReadable) {
    return { backgroundColor };
  }
  const [onBlack, onWhite] = ["#000000", "#FFFFFF"].map((color) =>
    computeContrastRatio(backgroundColor, color),
  );
  return { backgroundColor, textColor: Number(onBlack) >= Number(onWhite) ? "#000000" : "#FFFFFF" };
}

type Schedule = Pick<AnnouncementFields, "startsAt" | "endsAt">;

export const isScheduleValid = ({ startsAt, endsAt }: Schedule) =>
  startsAt === null || endsAt === null || endsAt > startsAt;

export function getAnnouncementStateLabel(
  { publicationState, startsAt, endsAt }: Schedule & Pick<AnnouncementFields, "publicationState">,
  now = serverNow(),
): KnownText {
  if (publicationState === "archived") return "보관됨";
  if (publicationState === "draft") return "임시 저장";
  if (startsAt !== null && Date.parse(startsAt) > now) return "게시 예약";
  return endsAt !== null && Date.parse(endsAt) <= now ? "종료됨" : "게시 중";
}

/** The text with a link in place of what was selected, and where the link's words stand; nothing if it gets too long. */
export function insertLink(text: string, start: number, end: number, placeholder: string) {
  const words = text.slice(start, end) || placeholder;
  const linked = `${text.slice(0, start)}[${words}](https://example.com)${text.slice(end)}`;
  if (linked.length > longestText) return undefined;
  return { text: linked, start: start + 1, end: start + 1 + words.length };
}
