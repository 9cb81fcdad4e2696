/*
 * Renders one session as a list row: device, address, last activity and a button. The button runs
 * `onEnd` through useAction, which provides the busy state, and is worded as signing out for the
 * current session and as ending for another.
 */
import "./SessionRow.css";
import type { Session } from "../../contracts/session";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { recentTimeFormat } from "../../lib/format";
import { ActionButton } from "../../ui/ActionButton";
import { Icon } from "../../ui/Icon";
import { Tag } from "../../ui/Tag";
import { useAction } from "../../ui/useAction";
import { describeSessionDevice } from "./session-device";

interface SessionRowProps {
  session: Session;
  /** The list shows what went wrong. */
  onEnd: () => Promise<void>;
}

/** One device on which the person is signed in. */
export function SessionRow({
  session: { current, userAgent, ipAddress, lastSeenAt },
  onEnd,
}: SessionRowProps) {
  const t = useTranslate();
  const language = useLanguage();
  // useAction asks for a failure text, though this row uses only `busy` and `run`.
  const end = useAction(onEnd, () => t("세션을 종료하지 못했습니다."));
  // The device is also put into the button's aria-label, so that a screen reader can tell apart
  // buttons that read the same.
  const device = describeSessionDevice(userAgent, t);
  // Serves as the busy label too, so the wording stays the same while the request runs.
  const label = current ? t("로그아웃") : t("종료");
  return (
    <li className="session-row">
      <Icon name="monitor" />
      <div className="session-row-text">
        <p>
          <strong>{device}</strong>
          {current && <Tag kind="accent">{t("현재")}</Tag>}
        </p>
        <small>
          {ipAddress} · {t("마지막 활동")} {recentTimeFormat(language).format(Date.parse(lastSeenAt))}
        </small>
      </div>
      <ActionButton
        small
        aria-label={`${device} · ${label}`}
        busy={end.busy}
        busyLabel={label}
        onClick={() => void end.run()}
      >
        {label}
      </ActionButton>
    </li>
  );
}
