/*
 * Draws one entry of the switcher as a button with a mark, a name, a line of detail and the unread
 * count. The kind of the entry and its `face` decide the rest: a person's avatar where one person
 * stands for the entry, an icon otherwise. What the list needs on the element arrives as the
 * remaining props and is passed through untouched.
 */
import "./SwitcherOption.css";
import { memo } from "react";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { getAccountKey } from "../../lib/people";
import { CountBadge } from "../../ui/CountBadge";
import { Icon, type IconName } from "../../ui/Icon";
import { PersonAvatar } from "../../ui/PersonAvatar";
import type { OptionProps } from "../../ui/useOptionList";
import type { QuickSwitcherEntry } from "./quick-switcher";

interface SwitcherOptionProps extends OptionProps {
  entry: QuickSwitcherEntry;
  isBusy: boolean;
  disabled: boolean;
}

/** One place to go to; the list handles its events. */
export const SwitcherOption = memo(function SwitcherOption({
  entry,
  isBusy,
  disabled,
  ...option
}: SwitcherOptionProps) {
  const t = useTranslate();
  const core = useCore();
  // Null for a channel, and also for a direct message for which no single person stands, such as a
  // group.
  const face = entry.kind === "channel" ? null : entry.face;
  // Picks out one person's presence and not the whole table, as every option in the list follows
  // it for itself.
  const presence = useSlice(({ people }) => (face ? people.presence[face.id] : undefined));
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  return (
    <button
      {...option}
      type="button"
      className="option switcher-option"
      aria-busy={isBusy || undefined}
      disabled={disabled}
    >
      <span className="switcher-option-mark">
        {face ? (
          <PersonAvatar person={face} presence={presence} size="small" />
        ) : (
          <Icon name={chooseIcon(entry)} />
        )}
      </span>
      <span className="switcher-option-text">
        <span className="switcher-option-name">{entry.displayName}</span>
        <span className="switcher-option-detail">{describe()}</span>
      </span>
      {entry.current && <span className="switcher-option-detail">{t("현재 대화")}</span>}
      <CountBadge count={entry.unreadCount} />
    </button>
  );

  function describe(): string {
    if (entry.kind === "channel") return teamName;
    // Must come before the check for a candidate: users without a note to themselves are
    // candidates too, and would otherwise be described like any new conversation.
    if (face && getAccountKey(face) === core.accountKey) return t("나에게 보내는 메시지 · 개인 메모");
    if (entry.kind === "candidate") return t("선택하여 새 대화 시작");
    // The count leaves the user out: a group of the user, Ana and Ben shows 2.
    return face ? `@${face.displayName}` : `${t("그룹 메시지")} · ${entry.participantCount}`;
  }
});

/**
 * Asked only where there is no face, so whatever is not a channel here is a direct message without
 * one.
 */
function chooseIcon(entry: QuickSwitcherEntry): IconName {
  if (entry.kind !== "channel") return "user";
  return entry.visibility === "private" ? "lock" : "globe";
}
