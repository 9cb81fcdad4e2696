/*
 * Draws the form for the S3 connection from a draft that the parent owns. The card keeps no state:
 * each control hands its changed property to onEdit, the button calls onSave, and the new values
 * come back as props. The stored settings decide the tag in the header and whether a secret has to
 * be typed, while the draft decides what the fields show and whether the button can be pressed.
 */
import {
  type FileStorageSettings,
  maxAccessKeyIdLength,
  maxAccessKeyLength,
  maxBucketLength,
  maxRegionLength,
} from "../../../contracts/console/file-storage";
import { maxAddressLength } from "../../../contracts/fields";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { CheckRow } from "../../../ui/CheckRow";
import { Tag } from "../../../ui/Tag";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { SecretField } from "../../frame/SecretField";
import type { S3Draft } from "./useS3Form";

/**
 * As a Record over the union of sources, this stops compiling when the contract gains a source
 * without a label here. The texts are translated only when the tag is drawn.
 */
const sources: Record<FileStorageSettings["s3"]["source"], KnownText> = {
  database: "관리자 설정",
  environment: "서버 환경 변수",
  unconfigured: "구성되지 않음",
};

interface S3CardProps {
  stored: FileStorageSettings["s3"];
  draft: S3Draft;
  isChanged: boolean;
  busy: boolean;
  /**
   * Gets just the properties that changed, such as { region }, so the receiver has to merge them
   * into the draft and not put them in its place.
   */
  onEdit: (change: Partial<S3Draft>) => void;
  onSave: () => void;
}

/** The connection to S3 with a button of its own that tries and saves it. */
export function S3Card({ stored, draft, isChanged, busy, onEdit, onSave }: S3CardProps) {
  const t = useTranslate();
  // The card learns only that a secret is stored, not what it is. This makes the secret field
  // optional and lets its placeholder say that the stored one is kept.
  const hasSecret = stored.secretAccessKeyConfigured;
  // Four texts must hold more than spaces, and the secret may stay empty only if one is stored.
  // With all four filled and an empty secret, this is true when hasSecret is true and false when
  // it is not.
  const isComplete =
    [draft.endpoint, draft.region, draft.bucket, draft.accessKeyId].every((text) => text.trim() !== "") &&
    (hasSecret || draft.secret !== "");
  return (
    <ConsoleCard
      title={t("S3 연결 정보")}
      description={t("현재 적용된 S3 endpoint와 버킷, 접근 자격 증명을 관리합니다.")}
      headerEnd={<Tag>{t(sources[stored.source])}</Tag>}
    >
      <TextField
        type="url"
        label="S3 Endpoint"
        required
        maxLength={maxAddressLength}
        placeholder="https://s3.haeon.example"
        value={draft.endpoint}
        onChange={(endpoint) => onEdit({ endpoint })}
      />
      <TextField
        label={t("리전")}
        required
        maxLength={maxRegionLength}
        placeholder="ap-northeast-2"
        value={draft.region}
        onChange={(region) => onEdit({ region })}
      />
      <TextField
        label={t("버킷")}
        required
        maxLength={maxBucketLength}
        value={draft.bucket}
        onChange={(bucket) => onEdit({ bucket })}
      />
      <TextField
        label="Access Key ID"
        required
        maxLength={maxAccessKeyIdLength}
        autoComplete="username"
        value={draft.accessKeyId}
        onChange={(accessKeyId) => onEdit({ accessKeyId })}
      />
      <SecretField
        label="Secret Access Key"
        maxLength={maxAccessKeyLength}
        required={!hasSecret}
        placeholder={t(hasSecret ? "저장된 Secret Access Key 유지" : "Secret Access Key 입력")}
        help={t("Secret Access Key는 암호화해 저장하며 API 응답에 다시 표시하지 않습니다.")}
        value={draft.secret}
        onChange={(secret) => onEdit({ secret })}
      />
      <CheckRow
        title={t("Path-style endpoint 사용")}
        checked={draft.forcePathStyle}
        onToggle={() => onEdit({ forcePathStyle: !draft.forcePathStyle })}
      />
      <p>
        {t(
          "저장할 때 새 설정으로 실제 CRUD 테스트를 통과해야 하며 이전 S3 설정은 기존 파일 조회용으로 보존됩니다.",
        )}
      </p>
      <div className="console-buttons">
        <ActionButton
          busy={busy}
          busyLabel={t("검증 및 저장 중…")}
          disabled={!isChanged || !isComplete}
          onClick={onSave}
        >
          {t("S3 설정 검증 및 저장")}
        </ActionButton>
      </div>
    </ConsoleCard>
  );
}
