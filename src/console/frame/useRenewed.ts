import { useEffect } from "react";
import { useCore } from "../../core/context";
import type { Core } from "../../core/core";

/** Fetches anew what the page shows of the client's own state: another administrator may have changed it hours ago. */
export function useRenewed(renew: (core: Core) => Promise<void>): void {
  const core = useCore();
  useEffect(() => void renew(core), [core, renew]);
}
