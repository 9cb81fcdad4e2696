/*
 * Offers fixed waits before a reminder and hands the chosen one over in milliseconds. The waits
 * are counted from the moment of choosing, so no clock or calendar is read here. The first entry
 * only calls onBack and keeps the menu open, and the last cancels by message, without naming a
 * time.
 */
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { cancelMessageReminder, setMessageReminder } from "./reminders";

/**
 * Half of it makes 1,800,000 for thirty minutes, and 7 * 24 of it 604,800,000 for a week.
 */
const hourMs = 3_600_000;

/** "Tomorrow" is this time of the next day, not its morning. */
const times: readonly { label: KnownText; offsetMs: number }[] = [
  { label: "30분 후", offsetMs: hourMs / 2 },
  { label: "1시간 후", offsetMs: hourMs },
  { label: "3시간 후", offsetMs: 3 * hourMs },
  { label: "내일", offsetMs: 24 * hourMs },
  { label: "다음 주", offsetMs: 7 * 24 * hourMs },
];

interface ReminderMenuProps {
  message: Message;
  /**
   * The owner of this list decides what is shown instead.
   */
  onBack: () => void;
}

/** When to be reminded of a message. */
export function ReminderMenu({ message, onBack }: ReminderMenuProps) {
  const core = useCore();
  const t = useTranslate();
  return (
    <MenuList label={t("알림 시간")}>
      <MenuItem
        className="message-more-menu-back"
        icon="back"
        label={t("알림 시간")}
        keepOpen
        onChoose={onBack}
      />
      {times.map(({ label, offsetMs }) => (
        <MenuItem
          key={label}
          label={t(label)}
          onChoose={() => void setMessageReminder(core, message, offsetMs)}
        />
      ))}
      <MenuDivider />
      <MenuItem label={t("설정된 알림 취소")} onChoose={() => void cancelMessageReminder(core, message)} />
    </MenuList>
  );
}
