import "./SwitcherOption.css";
import { memo } from "react";
import type { PresenceStatus } from "../../contracts/presence";
import { useTranslate } from "../../language/useTranslate";
import { getAccountKey } from "../../lib/people";
import type { QuickSwitcherEntry } from "../../lib/quick-switcher";
import { CountBadge } from "../../ui/CountBadge";
import { Icon, type IconName } from "../../ui/Icon";
import { PersonAvatar } from "../../ui/PersonAvatar";
import type { OptionProps } from "../../ui/useOptionList";

interface SwitcherOptionProps extends OptionProps {
  entry: QuickSwitcherEntry;
  isBusy: boolean;
  disabled: boolean;
  presence: PresenceStatus | undefined;
  organizationName: string;
  ownAccountKey: string;
}

/** One place to go to; the list handles its events. */
export const SwitcherOption = memo(function SwitcherOption({
  entry,
  isBusy,
  disabled,
  presence,
  organizationName,
  ownAccountKey,
  ...option
}: SwitcherOptionProps) {
  const t = useTranslate();
  const face = entry.kind === "channel" ? null : entry.face;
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
    if (entry.kind === "channel") return organizationName;
    if (face && getAccountKey(face) === ownAccountKey) return t("나에게 보내는 메시지 · 개인 메모");
    if (entry.kind === "candidate") return t("선택하여 새 대화 시작");
    return face ? `@${face.displayName}` : `${t("그룹 메시지")} · ${entry.participantCount}`;
  }
});

function chooseIcon(entry: QuickSwitcherEntry): IconName {
  if (entry.kind !== "channel") return "user";
  return entry.visibility === "private" ? "lock" : "globe";
}
