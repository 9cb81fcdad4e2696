import { Suspense } from "react";
import { useCore, useSlice } from "../core/context";
import { getShownDirectMessage } from "../core/navigation/view";
import { neighbours } from "../core/neighbours";

/** The ways to call whom the open direct message is with. */
export function CallButtons() {
  const conversation = useSlice(({ team, view }) =>
    view.mail === undefined ? getShownDirectMessage(team.bootstrap, view) : undefined,
  );
  const connected = useSlice(({ connection }) => connection.connected);
  const { DirectCallButtons } = neighbours;
  if (DirectCallButtons === undefined || conversation === undefined) return null;
  return <DirectCallButtons conversation={conversation} connected={connected} />;
}

/** The window of the call that the person is in or gets. */
export function CallWindow() {
  const { accountKey } = useCore();
  const ringEnabled = useSlice(({ account }) => account.me?.preferences.notificationSound ?? true);
  const { DirectCallPanel } = neighbours;
  if (DirectCallPanel === undefined) return null;
  return (
    <Suspense>
      <DirectCallPanel accountKey={accountKey} ringEnabled={ringEnabled} />
    </Suspense>
  );
}
