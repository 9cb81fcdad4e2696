import { useSlice } from "../context";
import { neighbours } from "../neighbours";

/** Whether the address names a screen that this client does not have. */
export function useAbsentScreen(): boolean {
  return useSlice(
    ({ view }) =>
      (view.mail !== undefined && neighbours.MailWorkspace === undefined) ||
      (view.console !== undefined && neighbours.SystemConsole === undefined),
  );
}
