/*
 * Posts a single message in the support channel that carries one seeded file in nine variants.
 * Five of them go through the results of the security scan, and four have passed the scan and
 * differ in their AI summary. The channel and the author must exist beforehand, so this runs after
 * the channels have been added.
 */
import type { Company } from "../../core/company";
import { found } from "../../core/errors";
import { toAuthor } from "../../people/people";
import { readSeedFile } from "../../seed/files";
import { addFile } from "../attachments";
import { conversationsIn } from "../conversation";
import { addMessage } from "../message";

/** Every state that a file can be in, side by side. */
export function addFileStates(company: Company): void {
  const conversation = found(conversationsIn(company).get("support"), "support");
  const { id: userId } = company.userNamed("haeon", "junseo");
  // One moment serves the message and the summaries alike, so none of them seems to have changed
  // after it was posted.
  const updatedAt = company.startedAt;
  const scans = ["pending", "processing", "clean", "infected", "failed"] as const;
  const summaries = [
    { status: "preparing", stage: "summarizing", progressPercent: 60, updatedAt },
    {
      status: "ready",
      overview: "자주 묻는 질문 네 가지와 답변입니다. 로그인 메일과 알림 시간에 대한 문의가 가장 많습니다.",
      insights: [
        { kind: "highlight", text: "로그인 메일 문의가 가장 많습니다.", sourceLocations: ["1번 질문"] },
        { kind: "action_item", text: "알림 안내를 첫 화면에 추가합니다.", sourceLocations: ["3번 질문"] },
      ],
      sourceLocationCount: 2,
      generatedAt: updatedAt,
    },
    { status: "failed", retryable: true, message: "요약을 만들지 못했습니다.", updatedAt },
    { status: "cancelled", updatedAt },
  ] as const;
  const faq = readSeedFile("faq");
  // The scan variants get numbered names from 1 to 5 in place of the file's own, while the summary
  // variants keep it. The uploader is added last, to all nine.
  const files = [
    ...scans.map((securityScanStatus, index) => ({
      ...faq,
      fileName: `접속-기록-${index + 1}.txt`,
      securityScanStatus,
    })),
    ...summaries.map((aiSummary) => ({ ...faq, aiSummary, securityScanStatus: "clean" as const })),
  ].map((file) => addFile(company, conversation, { ...file, userId }));
  const attachments = files.map(({ attachment }) => attachment);
  const text = "고객사에서 받은 기록과 정리한 답변을 함께 올립니다.";
  const message = addMessage(company, conversation, toAuthor(company, userId), {
    text,
    attachments,
    createdAt: updatedAt,
  });
  // The message needs the attachments when it is made, so the files come first and learn the
  // message's id afterwards. Until this step they point to no message from here.
  for (const file of files) file.messageId = message.id;
}
