import type { Translate } from "../../language/translate";

// An agent also names those that it is compatible with, so the order matters: Edge names Chrome, Chrome names Safari.
const browsers: readonly (readonly [sign: RegExp, name: string])[] = [
  [/Edg(A|iOS)?\//, "Edge"],
  [/(Firefox|FxiOS)\//, "Firefox"],
  [/(Chrome|CriOS)\//, "Chrome"],
  [/Safari\//, "Safari"],
];

/** Names the browser and the kind of device behind a session, such as "Edge · Mobile". */
export function describeSessionDevice(userAgent: string, t: Translate): string {
  const browser = browsers.find(([sign]) => sign.test(userAgent))?.[1] ?? t("브라우저");
  const isMobile = /android|iphone|ipad|mobile/i.test(userAgent);
  return `${browser} · ${t(isMobile ? "모바일" : "데스크톱")}`;
}
