import { useState } from "react";
import type { KnownText } from "../../language/texts";
import { askShell } from "../../lib/shell";

type ShownPermission = NotificationPermission | "unsupported" | "app";

export interface NotificationAccess {
  readonly permission: ShownPermission;
  /** Lets the browser ask the person. */
  readonly request: () => Promise<void>;
}

const descriptions: Record<ShownPermission, KnownText> = {
  granted: "허용됨",
  denied: "브라우저에서 차단됨",
  default: "확인 필요",
  unsupported: "지원하지 않음",
  app: "앱에서 관리",
};

export function describeNotificationPermission(permission: ShownPermission): KnownText {
  return descriptions[permission];
}

function readPermission(): ShownPermission {
  if (askShell("isApp")) return "app";
  return "Notification" in window ? Notification.permission : "unsupported";
}

/** Whether the browser lets this site notify the person, as it was on opening and after each request. */
export function useNotificationAccess(): NotificationAccess {
  const [permission, setPermission] = useState(readPermission);
  return { permission, request: async () => setPermission(await Notification.requestPermission()) };
}
