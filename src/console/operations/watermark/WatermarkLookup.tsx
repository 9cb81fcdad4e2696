/*
 * Looks up the receivers of an image in two ways, by a typed token or by a chosen file. Both go
 * through one page action that takes a string or a File, and that type picks the request, the
 * error text and the button shown as busy. The answer is kept together with what was asked, and it
 * is passed to WatermarkMatches only while that token or file is still the one on the page.
 */
import { useState } from "react";
import { lookupAdminWatermarkImage, lookupAdminWatermarkToken } from "../../../api/console/watermark";
import { HttpError } from "../../../api/request";
import type { WatermarkLookupResult } from "../../../contracts/console/watermark";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { Field } from "../../../ui/Field";
import { FileChooser } from "../../../ui/FileChooser";
import { Icon } from "../../../ui/Icon";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { getHttpErrorCode } from "../../frame/console-texts";
import { usePageAction } from "../../frame/usePageAction";
import { useSubmitting } from "../../frame/useSubmitting";
import { WatermarkMatches } from "./WatermarkMatches";

/**
 * This is 26,214,400 bytes. A file of exactly that size still passes, as only larger ones are
 * turned down.
 */
const maxImageBytes = 25 * 2 ** 20;

/** Finds out who got an image, by the token on it or the mark hidden in it. */
export function WatermarkLookup() {
  const t = useTranslate();
  const [token, setToken] = useState("");
  const [image, setImage] = useState<File>();
  // The trimmed token or the File object itself is kept in "of", and a file matches only as the
  // same object. Typing another token hides the result, and typing the first one again brings it
  // back without a new request.
  const [told, setTold] = useState<{ of: string | File; result: WatermarkLookupResult }>();
  // Beside another token it would be told of that.
  const result = told && [token.trim(), image].includes(told.of) ? told.result : undefined;
  const lookup = usePageAction(
    async (wanted: string | File) => {
      // Goes before the request, so that a lookup that fails does not leave an older result below
      // its error.
      setTold(undefined);
      const found =
        typeof wanted === "string" ? lookupAdminWatermarkToken(wanted) : lookupAdminWatermarkImage(wanted);
      setTold({ of: wanted, result: await found });
    },
    (failure, wanted) => {
      // For a token, status 400 is told as a wrong format and any other failure as a failed
      // lookup. For an image, the error code makes the difference, not the status.
      if (typeof wanted === "string") {
        return failure instanceof HttpError && failure.status === 400
          ? t("OD-XXXX-XXXX-XXXX-XXXX 형식의 토큰을 입력해 주세요.")
          : t("가시성 토큰을 조회하지 못했습니다.");
      }
      return getHttpErrorCode(failure) === "IMAGE_WATERMARK_FILE_INVALID"
        ? t("이미지를 분석할 수 없습니다. JPEG·PNG·WebP 원본 또는 파생본을 확인해 주세요.")
        : t("이미지 워터마크를 분석하지 못했습니다.");
    },
  );
  // The first argument of the call under way is the token or the file. Its type shows which button
  // is busy, while lookup.busy disables both.
  const wanted = lookup.running?.[0];
  // Enter in the text field gets here without the button and its disabled state, so the empty
  // token is checked again before the lookup runs.
  const searchToken = useSubmitting(lookup.busy, token.trim() !== "", () => {
    if (token.trim() !== "") void lookup.run(token.trim());
  });
  // An empty choice leaves chosen undefined, which clears the image, the result and the error. A
  // file that is too large also drops the image chosen before, so the error never stands beside a
  // file that could still be sent.
  const chooseImage = ([chosen]: File[]) => {
    const isTooLarge = chosen !== undefined && chosen.size > maxImageBytes;
    setTold(undefined);
    setImage(isTooLarge ? undefined : chosen);
    lookup.setError(isTooLarge ? t("분석 이미지는 최대 25 MB까지 업로드할 수 있습니다.") : undefined);
  };
  return (
    <ConsoleCard
      title={t("워터마크 수신자 식별")}
      description={t(
        "유출 의심 이미지 파일을 분석하거나, 이미지에 보이는 OD 추적 토큰을 입력해 마지막 수신 기록을 확인합니다.",
      )}
      headerEnd={<Icon name="search" />}
    >
      <TextField
        label={t("가시성 추적 토큰")}
        maxLength={24}
        spellCheck={false}
        autoComplete="off"
        placeholder="OD-7A3F-19C2-E05B-84D6"
        help={t("이미지에 반복 표시된 OD-XXXX-XXXX-XXXX-XXXX 값을 입력합니다.")}
        data-draft
        value={token}
        onChange={(text) => setToken(text.toUpperCase())}
        onKeyDown={(event) => {
          // While an input method is composing, Enter confirms the composed text and must not
          // start the search.
          if (event.key === "Enter" && !event.nativeEvent.isComposing) searchToken();
        }}
      />
      <div className="console-buttons">
        <ActionButton
          busy={typeof wanted === "string"}
          busyLabel={t("조회 중…")}
          disabled={lookup.busy || token.trim() === ""}
          onClick={searchToken}
        >
          {t("토큰 조회")}
        </ActionButton>
      </div>
      <Field
        label={t("워터마크 이미지 분석")}
        help={t("JPEG·PNG·WebP, 최대 25 MB. 서버에는 분석 목적으로만 전송하고 저장하지 않습니다.")}
      >
        {(control) => (
          <div className="console-buttons">
            <FileChooser accept="image/jpeg,image/png,image/webp" onChoose={chooseImage}>
              {(open) => (
                <Button {...control} icon="image" disabled={lookup.busy} onClick={open}>
                  <span>{image?.name ?? t("이미지 선택")}</span>
                </Button>
              )}
            </FileChooser>
            <ActionButton
              busy={wanted instanceof File}
              busyLabel={t("분석 중…")}
              disabled={lookup.busy || !image}
              onClick={() => image && void lookup.run(image)}
            >
              {t("이미지 분석")}
            </ActionButton>
          </div>
        )}
      </Field>
      {lookup.error && <Callout kind="danger">{lookup.error}</Callout>}
      {result && <WatermarkMatches result={result} />}
      <p>
        {t(
          "기록 기능 배포 이후 전달된 이미지부터 식별할 수 있습니다. 토큰에는 개인정보가 들어 있지 않으며 조회 권한은 시스템 관리자에게만 있습니다.",
        )}
      </p>
    </ConsoleCard>
  );
}
