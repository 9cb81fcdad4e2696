/*
 * Lays out the frame that the cards of calendars and connectors share: name, account, disconnect
 * button, the card's own content and an error. It keeps no state of its own; the action handed in
 * tells whether the button is blocked and what went wrong.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { type CardAction, connectionPlace } from "./useCardAction";

interface AppCardProps {
  name: string;
  /** Whose account it is. */
  account: string;
  /**
   * Shared with the children, so a failure of theirs appears in the callout beneath them.
   */
  action: CardAction;
  /** There while something is connected. */
  onDisconnect: (() => void) | undefined;
  children: ReactNode;
}

export function AppCard({ name, account, action, onDisconnect, children }: AppCardProps) {
  const t = useTranslate();
  return (
    <section className="ai-app" aria-label={name}>
      <header className="ai-app-header">
        <div>
          <h4>{name}</h4>
          <p>{account}</p>
        </div>
        {onDisconnect && (
          <Button small kind="quiet" disabled={action.isBusy(connectionPlace)} onClick={onDisconnect}>
            {t("연결 해제")}
          </Button>
        )}
      </header>
      {children}
      {action.error && <Callout kind="danger">{action.error}</Callout>}
    </section>
  );
}
