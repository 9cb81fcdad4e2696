/*
 * Shows the shortcut table as a wide dialog. listShortcuts gives columns of sections of shortcuts,
 * and the nested maps turn each level into markup: a div per column, a section with a heading, and
 * a definition list that pairs each label with its keys. The Korean texts pass through the
 * translator on the way.
 */
import "./KeyboardShortcutsDialog.css";
import { usePreferences } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { ShortcutKeys } from "../../ui/ShortcutKeys";
import { listShortcuts } from "./shortcut-table";

/** The keys of the workspace, of the composer and of the browser. */
export function KeyboardShortcutsDialog() {
  const t = useTranslate();
  // The preference decides which keys the table names for sending and for a new line.
  const { enterToSend } = usePreferences();
  // React keys come from the untranslated texts: a column takes its first section's title. Titles
  // must therefore differ within a column, and labels within a section.
  return (
    <Dialog
      size="wide"
      title={t("키보드 단축키")}
      titleId="keyboard-shortcuts-title"
      description={t("마우스 없이 Pellora를 빠르게 탐색하고 메시지를 작성할 수 있습니다.")}
      headerEnd={<ShortcutKeys keys={["Ctrl", "/"]} />}
      onClose={useDialogClose()}
      footer={
        <p className="keyboard-shortcuts-note">
          {t("macOS에서는 Ctrl 대신 Command 키를 사용할 수 있습니다.")}
        </p>
      }
    >
      <div className="keyboard-shortcuts">
        {listShortcuts(enterToSend).map((sections) => (
          <div key={sections[0]?.title} className="keyboard-shortcuts-column">
            {sections.map(({ title, shortcuts }) => (
              <section key={title}>
                <h3>{t(title)}</h3>
                <dl>
                  {shortcuts.map(({ label, keys }) => (
                    <div key={label} className="keyboard-shortcut">
                      <dt>{t(label)}</dt>
                      <dd>
                        <ShortcutKeys keys={keys} />
                      </dd>
                    </div>
                  ))}
                </dl>
              </section>
            ))}
          </div>
        ))}
      </div>
    </Dialog>
  );
}
