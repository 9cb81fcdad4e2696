import { HttpError } from "../../api/request";
import { isUnanswered } from "../../api/unanswered";
import type { KnownText } from "../../language/texts";

/** Tells what the server has refused from what nobody knows yet. */
export function describeFailure(failure: unknown, refusal: KnownText): KnownText {
  if (failure instanceof HttpError && failure.status === 429)
    return "요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.";
  const isKnown = failure instanceof HttpError && failure.status < 500 && !isUnanswered(failure);
  return isKnown ? refusal : "서버가 응답하지 않습니다. 잠시 후 다시 시도해 주세요.";
}
