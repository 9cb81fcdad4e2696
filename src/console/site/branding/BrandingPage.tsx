/*
 * Shows the form where an administrator edits the site's names, links and sign-in branding, with
 * previews drawn from the unsaved draft. Text and switches live in that draft until the form is
 * saved, while the two pictures go to the server as soon as they are chosen or removed. Both
 * routes end in applyBranding, which hands the server's answer to the core. The page reads the
 * stored branding back from the core's site slice, so picture addresses and timestamps come from
 * there and the rest from the draft.
 */
import { buildBrandImageUrl, buildFaviconUrl, getMeta } from "../../../api/site";
import { maxAddressLength, SafeLink } from "../../../contracts/fields";
import {
  type Branding,
  maxBrandMarkLength,
  maxBrandTextLength,
  maxOnboardingNameLength,
  maxServiceNameLength,
  maxSiteDescriptionLength,
} from "../../../contracts/site";
import "./BrandingPage.css";
import {
  deleteAdminBrandingFavicon,
  deleteAdminBrandingImage,
  updateAdminBranding,
  uploadAdminBrandingFavicon,
  uploadAdminBrandingImage,
} from "../../../api/console/branding";
import { MarkdownMessage } from "../../../conversation/markdown/MarkdownMessage";
import { useCore, useSlice } from "../../../core/context";
import { refreshSite } from "../../../core/live/refresh-site";
import { useTranslate } from "../../../language/useTranslate";
import { BrandMark } from "../../../ui/BrandMark";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TextAreaField } from "../../../ui/TextAreaField";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useRenewed } from "../../frame/useRenewed";
import { applyBranding } from "./apply-branding";
import { convertFaviconImage, validateBrandImage } from "./brand-images";
import { ImageField } from "./ImageField";
import { brandingLinkFields } from "./link-fields";
import { useSiteImage } from "./useSiteImage";

/**
 * Takes the three timestamps out of a Branding, so the draft holds settings alone and a save sends
 * no timestamps back. The underscore names exist just to keep those fields out of the rest object.
 * Both the stored and the freshly read branding pass through here, which gives them the same
 * shape.
 */
function toDraft({ brandImageUpdatedAt: _, faviconUpdatedAt: __, updatedAt: ___, ...settings }: Branding) {
  // The rest pattern builds a new object on each call, so two results for the same branding are
  // equal in content but are not the same object.
  return settings;
}

/** What the site is called and looks like, and where its links lead. */
export function BrandingPage() {
  const t = useTranslate();
  const core = useCore();
  useRenewed(refreshSite);
  const branding = useSlice(({ site }) => site.branding);
  // Read from the stored branding because toDraft drops them. Each one decides whether its picture
  // gets a remove button: without a timestamp, onRemove is undefined.
  const { brandImageUpdatedAt, faviconUpdatedAt } = branding;
  const form = useConsoleDraft({
    stored: toDraft(branding),
    // Asks the server again instead of reading the slice, and keeps just the branding part of the
    // answer.
    read: async () => toDraft((await getMeta()).branding),
    // The server comes first: if the update is refused, applyBranding does not run and the client
    // keeps the branding it had. What gets applied is the server's answer, which has the
    // timestamps that the draft lacks.
    save: async (draft) => applyBranding(core, await updateAdminBranding(draft)),
    isReplacedWhole: true,
    saved: t("브랜딩 설정을 저장했습니다."),
    // Looks for the reason in the draft, not in the failure itself. Links are tried in the order
    // of brandingLinkFields and the first one refused is named: with both helpLink and termsLink
    // wrong, the message speaks of helpLink alone.
    describeFailure(): string {
      const failed = t("브랜딩 설정을 저장하지 못했습니다.");
      // The draft is declared further down, after the hook has returned. That works as long as
      // this function runs later than the hook call; calling it during that call would throw a
      // ReferenceError.
      const wrong = brandingLinkFields.find(([name]) => !SafeLink.safeParse(draft[name]).success);
      // When each link passes, the cause lies elsewhere and the general sentence has to do.
      if (!wrong) return failed;
      // Each entry is a tuple of name, label and help, so index 1 is the label. It is translated
      // before it goes into the sentence below.
      const label = t(wrong[1]);
      // The label is part of this sentence, so it cannot be a fixed key of the text table. Both
      // wordings are therefore passed to t directly.
      return `${failed} ${t(
        `‘${label}’에 https://로 시작하는 전체 주소를 입력해 주세요.`,
        `Enter a whole address that begins with https:// for “${label}”.`,
      )}`;
    },
  });
  const { draft, edit } = form;
  // One call for each picture, both tied to the same form, so each ImageField gets its own busy
  // flag and change function.
  const image = useSiteImage(form);
  const favicon = useSiteImage(form);
  // Built from the stored branding, so a new picture shows once its upload has been applied,
  // without a save of the form. When it is falsy, the page draws the brand mark instead.
  const imageUrl = buildBrandImageUrl(branding);
  // Keeps the preview filled while the field is blank: a mark of two spaces trims to an empty
  // string and shows as P. The draft keeps what was typed, and the form cannot be submitted while
  // the mark is blank.
  const mark = draft.brandMark.trim() || "P";
  // Serves the header preview and also the sign-in heading below, which falls back to this name
  // when the site description is empty.
  const name = draft.serviceName.trim() || "Pellora";

  // Passes the server's new Branding back to image.change, which applies it to the client.
  const uploadImage = async (file: File) => {
    // The check runs before the request is made, so a refused file is not sent. Its throw becomes
    // a rejection of this async function, which image.change receives like a failed upload. A file
    // of exactly 2,097,152 bytes passes; one byte more is refused.
    const changed = await uploadAdminBrandingImage(validateBrandImage(file));
    // Comes after the upload, so a failed one leaves the switch alone. It changes the draft only,
    // which is why the success message asks for the changes to be saved.
    edit({ customBrandingEnabled: true });
    return changed;
  };

  // Submitting is disabled while the service name, brand mark or onboarding name is blank; the
  // site description may stay empty. Typing brand text that is not blank also turns custom
  // branding on in the draft, but clearing the text does not turn it off, because spreading false
  // adds no key. The link fields are drawn from brandingLinkFields, and each writes to the draft
  // under its own key.
  return (
    <ConsoleForm
      section="branding"
      description={t("서비스 이름과 로그인 브랜딩, 도움말·정책·앱 다운로드 링크를 플랫폼 전체에 적용합니다.")}
      form={form}
      submitLabel={t("변경사항 저장")}
      disabled={[draft.serviceName, draft.brandMark, draft.onboardingName].some((text) => text.trim() === "")}
    >
      <ConsoleCard title={t("사이트 정보")}>
        <div className="branding-header-preview" role="img" aria-label={t("상단 브랜드 미리보기")}>
          <BrandMark letters={mark} />
          <strong>{name}</strong>
        </div>
        <TextField
          label={t("사이트 이름")}
          required
          maxLength={maxServiceNameLength}
          help={t("로그인 제목과 화면 상단 제품명, 브라우저 탭 제목에 사용합니다.")}
          value={draft.serviceName}
          onChange={(serviceName) => edit({ serviceName })}
        />
        <TextField
          label={t("브랜드 마크")}
          required
          maxLength={maxBrandMarkLength}
          help={t("상단의 작은 색상 타일과 로그인 화면에 표시할 짧은 문자입니다.")}
          value={draft.brandMark}
          onChange={(brandMark) => edit({ brandMark })}
        />
        <TextField
          label={t("사이트 설명")}
          maxLength={maxSiteDescriptionLength}
          help={t("로그인 양식 제목과 브라우저 검색·공유 메타 설명에 사용합니다.")}
          value={draft.siteDescription}
          onChange={(siteDescription) => edit({ siteDescription })}
        />
        <TextField
          label={t("온보딩 공간 이름")}
          required
          maxLength={maxOnboardingNameLength}
          help={t("신규 사용자의 사이드바 제목과 팀 선택 화면에 동일하게 반영합니다.")}
          value={draft.onboardingName}
          onChange={(onboardingName) => edit({ onboardingName })}
        />
      </ConsoleCard>
      <ConsoleCard>
        <SwitchRow
          title={t("로그인 화면 커스텀 브랜딩")}
          description={t("브랜드 이미지와 Markdown 문구를 로그인 및 앱 선택 화면에 표시합니다.")}
          state={t(draft.customBrandingEnabled ? "활성화" : "비활성화")}
          checked={draft.customBrandingEnabled}
          onChange={(customBrandingEnabled) => edit({ customBrandingEnabled })}
        />
        {!draft.customBrandingEnabled && (
          <p role="status">
            {t(
              "현재 커스텀 브랜딩이 비활성화되어 있습니다. 저장된 이미지와 문구는 로그인 화면에 표시되지 않습니다.",
            )}
          </p>
        )}
        <h3>{t("브랜드 이미지")}</h3>
        <ImageField
          busy={image.busy}
          chooseLabel={t("이미지 선택")}
          removeLabel={t("이미지 삭제")}
          hint={t("JPEG, PNG 또는 WebP · 최대 2MB")}
          onChoose={(file) =>
            void image.change(
              () => uploadImage(file),
              "브랜드 이미지를 변경했습니다. 로그인 화면에 적용하려면 변경사항을 저장하세요.",
              { showsMessage: true, otherwise: "브랜드 이미지를 변경하지 못했습니다." },
            )
          }
          onRemove={
            brandImageUpdatedAt
              ? () =>
                  void image.change(deleteAdminBrandingImage, "브랜드 이미지를 삭제했습니다.", {
                    otherwise: "브랜드 이미지를 삭제하지 못했습니다.",
                  })
              : undefined
          }
        >
          {imageUrl ? (
            <img src={imageUrl} alt={t("현재 브랜드 이미지")} />
          ) : (
            <BrandMark letters={mark} size="large" />
          )}
        </ImageField>
        <TextAreaField
          label={t("브랜드 문구")}
          rows={7}
          maxLength={maxBrandTextLength}
          counted
          help="Markdown"
          placeholder={t("로그인 화면에 표시할 Markdown 문구")}
          value={draft.brandText}
          onChange={(brandText) =>
            edit({ brandText, ...(brandText.trim() !== "" && { customBrandingEnabled: true }) })
          }
        />
        {draft.customBrandingEnabled && (
          <div className="branding-preview">
            {imageUrl && <img src={imageUrl} alt="" />}
            <strong>{draft.siteDescription || t(`${name} 로그인`, `Sign in to ${name}`)}</strong>
            {draft.brandText && <MarkdownMessage text={draft.brandText} showImagePreviews={false} />}
          </div>
        )}
      </ConsoleCard>
      <ConsoleCard
        title={t("도움말 및 외부 링크")}
        description={t("비워 둔 링크는 로그인 화면과 제품 도움말 메뉴에서 숨겨집니다.")}
      >
        <SwitchRow
          title={t("커뮤니티 문의 링크")}
          checked={draft.askCommunityEnabled}
          onChange={(askCommunityEnabled) => edit({ askCommunityEnabled })}
        />
        {brandingLinkFields.map(([key, label, help]) => (
          <TextField
            key={key}
            inputMode="url"
            label={t(label)}
            maxLength={maxAddressLength}
            placeholder="https://"
            help={t(help)}
            value={draft[key]}
            onChange={(link) => edit({ [key]: link })}
          />
        ))}
      </ConsoleCard>
      <ConsoleCard
        title={t("파비콘")}
        description={t("정사각형 이미지를 올리면 안전한 64×64 PNG로 변환해 브라우저 탭에 적용합니다.")}
      >
        <ImageField
          busy={favicon.busy}
          chooseLabel={t("PNG 이미지 선택")}
          removeLabel={t("기본 아이콘으로 복원")}
          hint={t("JPEG, PNG 또는 WebP")}
          onChoose={(file) =>
            void favicon.change(
              async () => uploadAdminBrandingFavicon(await convertFaviconImage(file)),
              "파비콘을 변경했습니다.",
              { showsMessage: true, otherwise: "파비콘을 변경하지 못했습니다." },
            )
          }
          onRemove={
            faviconUpdatedAt
              ? () =>
                  void favicon.change(deleteAdminBrandingFavicon, "기본 파비콘으로 되돌렸습니다.", {
                    otherwise: "파비콘을 초기화하지 못했습니다.",
                  })
              : undefined
          }
        >
          <img src={buildFaviconUrl(branding)} alt={t("현재 파비콘")} width={64} height={64} />
        </ImageField>
      </ConsoleCard>
    </ConsoleForm>
  );
}
