/*
 * Offers one button for each storage and reports through onTest which one is to be tried. The
 * parent runs the test and tells through testing that it is under way, so the card has no state of
 * its own. A storage that is not configured cannot be tried.
 */
import type { FileStorageSettings, StorageBackend } from "../../../contracts/console/file-storage";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { ConsoleCard } from "../../frame/ConsoleCard";

interface StorageTestCardProps {
  storage: FileStorageSettings;
  /** The test goes by the saved settings, so there must be no others on the page. */
  isS3Changed: boolean;
  /**
   * Undefined while no test runs. One value serves both buttons, so two tests cannot be started
   * side by side: with "local", both are disabled but only the local one shows as busy.
   */
  testing: StorageBackend | undefined;
  onTest: (backend: StorageBackend) => void;
}

/** Writes a file to a storage, reads it and deletes it again. */
export function StorageTestCard({ storage, isS3Changed, testing, onTest }: StorageTestCardProps) {
  const t = useTranslate();
  return (
    <ConsoleCard
      title={t("연결 검증")}
      description={t("임시 객체를 실제로 쓰고 다시 읽은 뒤 삭제하여 권한과 데이터 무결성을 확인합니다.")}
    >
      <div className="console-buttons">
        <ActionButton
          busy={testing === "local"}
          busyLabel={t("테스트 중…")}
          disabled={testing !== undefined || !storage.local.configured}
          onClick={() => onTest("local")}
        >
          {t("로컬 저장소 테스트")}
        </ActionButton>
        <ActionButton
          busy={testing === "s3"}
          busyLabel={t("테스트 중…")}
          disabled={testing !== undefined || !storage.s3.configured || isS3Changed}
          onClick={() => onTest("s3")}
        >
          {t("S3 저장소 테스트")}
        </ActionButton>
      </div>
      {isS3Changed && <p>{t("S3 연결 테스트 전에 변경한 S3 설정을 검증하고 저장해 주세요.")}</p>}
    </ConsoleCard>
  );
}
