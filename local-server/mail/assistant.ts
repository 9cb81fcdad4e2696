/*
 * Answers what people ask the assistant about a mail. The text is put together from fixed
 * sentences and the first lines of the mail, without asking a model. The route checks the request
 * and the feature it needs, waits a little and then returns the text.
 */
import { MailAiRequest, MailAiResult } from "../../src/contracts/mail";
import { needAiFeature } from "../ai/settings";
import { type Route, route } from "../core/route";
import { mailOf, type StoredMail } from "./mailbox";

type Request = Required<MailAiRequest>;

/** As much of a mail as the assistant reads. */
const readLength = 8000;

const translations = {
  ko: "보내 주신 메일의 번역입니다.",
  en: "Here is a translation of the mail.",
  ja: "メールの翻訳です。",
};

function write({ subject, from, text }: StoredMail, { action, instruction, language }: Request): string {
  // An empty name counts as missing, so the address takes its place, and the fixed words stand in
  // if there is no sender at all.
  const sender = from[0]?.name || from[0]?.email || "보낸 사람";
  // Lines of ten characters or fewer after trimming are dropped, which removes blank lines and
  // short greetings from the quotes.
  const lines = text.split("\n").filter((line) => line.trim().length > 10);
  if (action === "translate") return `${translations[language]}\n\n> ${lines.slice(0, 6).join("\n> ")}`;
  if (action === "reply") {
    // An empty instruction stays empty, so the reply gets no extra blank paragraph.
    const wish = instruction && `\n\n${instruction}`;
    return `${sender} 님, 안녕하세요.\n\n보내 주신 “${subject}” 메일 잘 받았습니다.${wish}\n\n확인 후 다시 연락드리겠습니다. 감사합니다.`;
  }
  if (action === "ask")
    return `**${instruction}**\n\n메일에는 이렇게 적혀 있습니다.\n\n> ${lines[0] ?? subject}`;
  // What is left is the summary: up to three lines as points, each cut to 120 characters.
  const points = lines.slice(0, 3).map((line) => `- ${line.trim().slice(0, 120)}`);
  return `**${sender}** 님이 보낸 “${subject}” 메일입니다.\n\n${points.join("\n")}`;
}

export const assistantRoutes: readonly Route[] = [
  route("POST", "/mail/messages/:messageId/ai", async (call) => {
    const { mail } = mailOf(call);
    const request = await call.body(MailAiRequest);
    // The feature depends on the action, so this can only be checked once the body has been read,
    // and it comes before the wait.
    needAiFeature(call, request.action === "reply" ? "writing.transform" : "assistant.ask");
    await call.company.pause(2000);
    return call.answer(MailAiResult, {
      text: write(mail, request),
      modelId: "haeon-local",
      sourceId: mail.id,
      truncated: mail.text.length > readLength,
    });
  }),
];
