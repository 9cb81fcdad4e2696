import type { Attachment, SecurityScanStatus } from "../../contracts/attachments";
import type { KnownText } from "../../language/texts";
import type { IconName } from "../../ui/Icon";

interface ScanNote {
  icon: IconName;
  text: KnownText;
}

const checking: ScanNote = { icon: "shield", text: "업로드 완료 · 보안 검사 중" };

/** What is said of a file that may not be opened; nothing for one that may. */
export const scanNotes: Readonly<Record<SecurityScanStatus, ScanNote | undefined>> = {
  not_required: undefined,
  clean: undefined,
  pending: checking,
  processing: checking,
  infected: { icon: "alert-triangle", text: "악성 파일로 차단됨" },
  failed: { icon: "alert-triangle", text: "보안 검사 지연 · 안전 확인 전에는 열 수 없음" },
};

/** Whether a file is known to be safe. */
export function isScanned({ securityScanStatus }: Pick<Attachment, "securityScanStatus">): boolean {
  return scanNotes[securityScanStatus] === undefined;
}
