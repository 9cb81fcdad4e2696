import type { Translate } from "../../language/translate";
import { collapseWhitespace } from "../../lib/message-text";
import type { MessagePipItem } from "./state";

/** What both kinds of window say; until a message comes they wait in the service's name. */
export function describeCard(serviceName: string, item: MessagePipItem | undefined, t: Translate) {
  const sender = item?.sender.trim() || serviceName.trim();
  return {
    sender,
    initial: Array.from(sender)[0] ?? "",
    preview: item ? collapseWhitespace(item.preview) : t("새 메시지를 기다리는 중입니다."),
  };
}
