import { translateMessage } from "../language/translate";
import { useLanguage } from "../language/useTranslate";
import { useSlice } from "./context";

/** What went wrong last. It may have happened before the language was there. */
export function useFeedbackError(): string | undefined {
  const language = useLanguage();
  const error = useSlice(({ feedback }) => feedback.error);
  return error && translateMessage(language, error);
}
