import type { Preferences } from "../../contracts/account";
import type { MyPageForm } from "./my-page-form";

/** What a section of preferences works on: the fields as they stand, not as they were saved. */
export interface PreferenceSectionProps {
  preferences: Preferences;
  onChange: (change: Partial<Preferences>) => void;
}

/** What the sections about the person work on. */
export interface ProfileSectionProps {
  form: MyPageForm;
  onChange: (change: Partial<MyPageForm>) => void;
}
