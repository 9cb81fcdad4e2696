/*
 * Draws the connect button used by calendar and connector cards; the caller does the connecting
 * and says through busy when it is under way.
 */
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";

interface ConnectButtonProps {
  name: string;
  busy: boolean;
  onConnect: () => void;
}

export function ConnectButton({ name, busy, onConnect }: ConnectButtonProps) {
  const t = useTranslate();
  return (
    <ActionButton small icon="link" busy={busy} busyLabel={t("연결 중…")} onClick={onConnect}>
      {t(`${name} 연결`, `Connect ${name}`)}
    </ActionButton>
  );
}
