/*
 * Runs the naming of devices over agents of several browsers, on desktop and mobile, and over one
 * command-line client that matches no browser.
 */
import { expect, it } from "vitest";
import { describeSessionDevice } from "./session-device";

/**
 * The agents of Edge hold this part too, so their rows fail if Chrome is tried before Edge.
 */
const chrome = "AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0";

it.each([
  [`Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${chrome} Safari/537.36 Edg/140.0`, "Edge · 데스크톱"],
  [`Mozilla/5.0 (Linux; Android 10; K) ${chrome} Mobile Safari/537.36 EdgA/140.0`, "Edge · 모바일"],
  [`Mozilla/5.0 (X11; Linux x86_64) ${chrome} Safari/537.36`, "Chrome · 데스크톱"],
  ["Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) Version/18.0 Safari/604.1", "Safari · 모바일"],
  ["Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0", "Firefox · 데스크톱"],
  ["curl/8.0", "브라우저 · 데스크톱"],
])("%s is %s", (userAgent, device) => {
  expect(describeSessionDevice(userAgent, (korean: string) => korean)).toBe(device);
});
