import { type ComponentProps, Suspense } from "react";
import { lazyScreen } from "../../lib/lazy";

const PendingMessageCard = lazyScreen(
  () => import("../prepared"),
  (module) => module.PendingMessageCard,
);

const ResponseCard = lazyScreen(
  () => import("../prepared"),
  (module) => module.ResponseCard,
);

/** A message of the person's own that is on its way. */
export const OwnPendingMessage = (props: ComponentProps<typeof PendingMessageCard>) => (
  <Suspense>
    <PendingMessageCard {...props} />
  </Suspense>
);

/** What a command has answered to the person alone. */
export const OwnResponse = (props: ComponentProps<typeof ResponseCard>) => (
  <Suspense>
    <ResponseCard {...props} />
  </Suspense>
);
