import "./ServerMark.css";
import type { DesktopShellState } from "../../../lib/desktop-reports";
import { serverInitials } from "./server-names";

/** A server's icon; its initials show until that has come, and where there is none. */
export function ServerMark({ server }: { server: DesktopShellState["servers"][number] }) {
  return (
    <span className="desktop-server-mark" aria-hidden="true">
      {serverInitials(server.name)}
      {server.faviconUrl !== null && <img src={server.faviconUrl} alt="" />}
    </span>
  );
}
