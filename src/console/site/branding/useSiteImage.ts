/*
 * Runs an upload or removal of a site picture as an action of the console form, and applies the
 * branding that the server answers with. The caller passes the request, the success text and the
 * failure texts to change. A second look at the server's branding lets doOnce find out whether the
 * change has taken place. The result is a translated message in either case.
 */
import { getMeta } from "../../../api/site";
import { doOnce } from "../../../api/unanswered";
import type { Branding } from "../../../contracts/site";
import { useCore } from "../../../core/context";
import type { KnownText } from "../../../language/texts";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { describeConsoleFailure, type FailureTexts } from "../../frame/console-texts";
import { useFormAction } from "../../frame/useFormAction";
import { applyBranding } from "./apply-branding";

/** Changes of one picture, one at a time, which do not wait for the form to be saved. */
export function useSiteImage(form: Parameters<typeof useFormAction>[0]) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  // Both callbacks receive the same arguments. The action has no use for the failure texts and
  // marks them with an underscore; the callback that describes a failure reads them.
  const { running, run } = useFormAction(
    form,
    async (request: () => Promise<Branding>, success: KnownText, _texts: FailureTexts) => {
      // Must be taken before the request starts. Read afterwards, it could already hold the new
      // timestamps, and findChanged would see no difference.
      const before = core.state.site.branding;
      // Compares the server's present branding with the one from before the request. It returns
      // the whole branding when a picture has changed, so the result can be applied just like a
      // direct answer, and undefined otherwise.
      const findChanged = async () => {
        const { branding } = await getMeta();
        // Either timestamp counts, because this hook is not told which of the two pictures it
        // serves.
        const isChanged =
          branding.brandImageUpdatedAt !== before.brandImageUpdatedAt ||
          branding.faviconUpdatedAt !== before.faviconUpdatedAt;
        return isChanged ? branding : undefined;
      };
      // Applied before the success text is returned, so the client has the new branding by the
      // time success is reported. A rejection from doOnce skips both.
      applyBranding(core, await doOnce(request, findChanged));
      return t(success);
    },
    (failure, _request, _success, texts) =>
      translateMessage(language, describeConsoleFailure(t, failure, texts)),
  );
  // No running action means undefined, so the comparison turns the state of the action into a
  // plain flag.
  const busy = running !== undefined;
  useKeptFocus(busy);
  return { busy, change: run };
}
