/*
 * Turns the stored S3 settings into a draft for the form and the draft back into an update.
 * useConsoleDraft gets the steps for reading, saving and explaining failures from here. Reading
 * and saving both hand the complete storage settings to the caller, of which the S3 part becomes
 * the draft.
 */
import { getAdminFileStorage, updateAdminS3Settings } from "../../../api/console/file-storage";
import type { FileStorageSettings } from "../../../contracts/console/file-storage";
import { useTranslate } from "../../../language/useTranslate";
import { describeConsoleFailure } from "../../frame/console-texts";
import { useConsoleDraft } from "../../frame/useConsoleDraft";

type StoredS3 = FileStorageSettings["s3"];

/**
 * Picks the editable properties by name, so source and the flags about the stored state never
 * reach the request. The secret starts empty, which stands for keeping the stored one.
 */
function toDraft({ endpoint, region, bucket, accessKeyId, forcePathStyle }: StoredS3) {
  return { endpoint, region, bucket, accessKeyId, forcePathStyle, secret: "" };
}

export type S3Draft = ReturnType<typeof toDraft>;

interface S3FormOptions {
  stored: StoredS3 | undefined;
  onRead: (storage: FileStorageSettings) => void;
  onStart: () => void;
  onSaved: (storage: FileStorageSettings) => void;
}

/** The connection to S3, which is saved apart from the choice of the storage, and only if it works. */
export function useS3Form({ stored, onRead, onStart, onSaved }: S3FormOptions) {
  const t = useTranslate();
  return useConsoleDraft({
    stored: stored && toDraft(stored),
    async read() {
      const newest = await getAdminFileStorage();
      onRead(newest);
      return toDraft(newest.s3);
    },
    together: [["endpoint", "region", "bucket", "accessKeyId", "secret"]],
    // Spreading false adds nothing, so an empty secret leaves secretAccessKey out of the request
    // altogether. A failed update throws before onSaved is called.
    async save({ secret, ...connection }) {
      onStart();
      onSaved(
        await updateAdminS3Settings({ ...connection, ...(secret !== "" && { secretAccessKey: secret }) }),
      );
    },
    saved: t("S3 설정을 검증하고 저장했습니다."),
    describeFailure: (failure) =>
      describeConsoleFailure(t, failure, {
        codes: {
          S3_ENDPOINT_INSECURE: "운영 환경의 S3 endpoint는 HTTPS를 사용해야 합니다.",
          S3_SECRET_ACCESS_KEY_REQUIRED: "S3 Secret Access Key를 입력해 주세요.",
        },
        otherwise: "S3 설정의 쓰기·읽기 검증에 실패했습니다. 기존 설정은 유지됩니다.",
      }),
  });
}
