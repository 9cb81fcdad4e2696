import type * as z from "zod/mini";

/** What people know the fields as that they can fill in wrongly; the others go by the name that they have in the record. */
const fieldNames: Readonly<Record<string, readonly [korean: string, english: string]>> = {
  allowedDomains: ["허용 이메일 도메인", "allowed email domains"],
  allowedEmailDomains: ["가입 허용 이메일 도메인", "allowed email domains"],
  allowedInternalConnections: ["허용 호스트", "allowed hosts"],
  apiKey: ["API 키", "API key"],
  baseUrl: ["서버 주소", "server address"],
  description: ["설명", "description"],
  displayName: ["표시 이름", "display name"],
  documentEmbeddingBaseUrl: ["임베딩 서버 주소", "embedding server address"],
  documentEmbeddingModelId: ["임베딩 모델", "embedding model"],
  email: ["이메일", "email address"],
  endpoint: ["S3 Endpoint", "S3 endpoint"],
  fromEmail: ["발신 이메일", "sender's email address"],
  maxContextBytes: ["요청당 최대 입력 크기", "largest input of a request"],
  maxContextMessages: ["요청당 최대 메시지", "most messages of a request"],
  maxOutputTokens: ["모델 호출당 최대 출력 토큰", "most output tokens of a call"],
  modelId: ["모델", "model"],
  name: ["이름", "name"],
  replyTo: ["회신 이메일", "reply address"],
  requestUrl: ["요청 주소", "request address"],
  scheduleTimezone: ["시간대", "time zone"],
  serverUrl: ["서버 주소", "server address"],
  systemPrompt: ["시스템 프롬프트", "system prompt"],
  targetUrl: ["받는 주소", "target address"],
  text: ["내용", "text"],
  title: ["제목", "title"],
  trigger: ["명령어", "command"],
  triggerWords: ["트리거 단어", "trigger words"],
  username: ["아이디", "user name"],
};

type Problem = z.core.$ZodIssue;

/** How to mend it; nothing where the record does not say. */
function describeMend(problem: Problem): readonly [korean: string, english: string] {
  if (problem.code === "too_small" || problem.code === "too_big") {
    const isLeast = problem.code === "too_small";
    const limit = Number(isLeast ? problem.minimum : problem.maximum);
    const [shown, bound] = [limit.toLocaleString("en-US"), isLeast ? "at least" : "at most"];
    if (problem.origin === "string") {
      if (isLeast && limit === 1) return ["내용을 입력해 주세요.", "must not be empty."];
      return [
        `${shown}자 ${isLeast ? "이상으로" : "이하로"} 입력해 주세요.`,
        `must have ${bound} ${shown} ${limit === 1 ? "character" : "characters"}.`,
      ];
    }
    if (problem.origin === "array")
      return [
        `${shown}개 ${isLeast ? "이상이어야" : "이하여야"} 합니다.`,
        `must have ${bound} ${shown} ${limit === 1 ? "entry" : "entries"}.`,
      ];
    return [`${shown} ${isLeast ? "이상이어야" : "이하여야"} 합니다.`, `must be ${bound} ${shown}.`];
  }
  if (problem.code === "invalid_format" && problem.format === "url")
    return [
      "https://로 시작하는 전체 주소를 입력해 주세요.",
      "must be a whole address that begins with https://.",
    ];
  if (problem.code === "invalid_format" && problem.format === "email")
    return ["name@example.com처럼 입력해 주세요.", "must look like name@example.com."];
  return ["입력한 값을 확인해 주세요.", "is not valid."];
}

/** Says what is wrong with a request: which field it is, and how to mend it. */
export function describeProblem(problem: Problem | undefined): { korean: string; english: string } {
  // Some records say it in words of their own.
  const isWorded = problem !== undefined && /[가-힣]/.test(problem.message);
  if (isWorded) return { korean: problem.message, english: problem.message };
  const field = problem?.path.findLast((part) => typeof part === "string");
  if (!problem || field === undefined)
    return { korean: "요청이 올바르지 않습니다.", english: "The request is not valid." };
  const [koreanName, englishName] = fieldNames[field] ?? [field, field];
  const [korean, english] = describeMend(problem);
  // Where a record's rule has words of its own, they are English.
  const ownWords = problem.code === "custom" && problem.message !== "Invalid input" && problem.message;
  return { korean: `${koreanName}: ${korean}`, english: ownWords || `The ${englishName} ${english}` };
}
