import { expect, it } from "vitest";
import { parseServerInviteLink } from "./invite-link";

const invite = (address: string) => `pellora://server/add?url=${encodeURIComponent(address)}`;

it.each([
  invite("https://chat.haeon.example"),
  invite("https://chat.haeon.example/"),
  invite("https://chat.haeon.example:443"),
  "PELLORA://server/add?url=https://chat.haeon.example",
])("reads the server of %s", (link) => {
  expect(parseServerInviteLink(link)).toEqual({ serverUrl: "https://chat.haeon.example" });
});

const noInvitation = "서버 초대 링크가 올바르지 않습니다.";
const noAddress = "초대된 서버 주소가 올바르지 않습니다.";
const noOrigin = "초대된 서버는 HTTPS 원점이어야 합니다.";

it.each([
  ["", noInvitation],
  [` ${invite("https://a.example")}`, noInvitation],
  [`${invite("https://a.example")}\u0007`, noInvitation],
  [invite(`https://${"a".repeat(4096)}`), noInvitation],
  [`${invite("https://a.example")}&url=https://b.example`, noInvitation],
  [`${invite("https://a.example")}&name=a`, noInvitation],
  [`${invite("https://a.example")}#a`, noInvitation],
  ["pellora://user@server/add?url=https://a.example", noInvitation],
  ["pellora://server:1/add?url=https://a.example", noInvitation],
  ["pellora://server/add/more?url=https://a.example", noInvitation],
  ["https://server/add?url=https://a.example", noInvitation],
  [invite(""), noAddress],
  [invite("https://a.example\n"), noAddress],
  [invite("a.example"), noAddress],
  [invite("http://a.example"), noOrigin],
  [invite("https://a.example/chat"), noOrigin],
  [invite("https://a.example/?"), noOrigin],
  [invite("https://a.example/#top"), noOrigin],
  [invite("https://user:password@a.example"), noOrigin],
  [invite("https://a.example:0"), noOrigin],
])("refuses %j", (link, reason) => {
  expect(() => parseServerInviteLink(link)).toThrow(reason);
});
