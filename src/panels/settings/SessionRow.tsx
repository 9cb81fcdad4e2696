import "./SessionRow.css";
import type { Session } from "../../contracts/session";
import { type Language, translate } from "../../language/translate";
import { recentTimeFormat } from "../../lib/format";
import { ActionButton } from "../../ui/ActionButton";
import { Icon } from "../../ui/Icon";
import { Tag } from "../../ui/Tag";
import { useAction } from "../../ui/useAction";
import { describeSessionDevice } from "./session-device";

interface SessionRowProps {
  session: Session;
  language: Language;
  /** Never fails: the list shows what went wrong. */
  onEnd: () => Promise<void>;
}

/** One device on which the person is signed in. */
export function SessionRow({
  session: { current, userAgent, ipAddress, lastSeenAt },
  language,
  onEnd,
}: SessionRowProps) {
  const t = (text: string) => translate(language, text);
  const end = useAction(onEnd, () => "");
  const label = current ? t("로그아웃") : t("종료");
  return (
    <li className="session-row">
      <Icon name="monitor" />
      <div className="session-row-text">
        <p>
          <strong>{describeSessionDevice(userAgent, language)}</strong>
          {current && <Tag kind="accent">{t("현재")}</Tag>}
        </p>
        <small>
          {ipAddress} · {t("마지막 활동")} {recentTimeFormat(language).format(Date.parse(lastSeenAt))}
        </small>
      </div>
      <ActionButton small busy={end.busy} busyLabel={label} onClick={() => void end.run()}>
        {label}
      </ActionButton>
    </li>
  );
}
