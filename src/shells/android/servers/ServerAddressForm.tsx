import { useTranslate } from "../../../language/useTranslate";
import "./ServerAddressForm.css";
import type { RefObject } from "react";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import { useMobileCore, useMobileState } from "../context";
import { getActiveServer } from "../mobile-core";
import { discoverServer } from "./registry";

/** Where the person says which server the company has. */
export function ServerAddressForm({ field }: { field: RefObject<HTMLInputElement | null> }) {
  const t = useTranslate();
  const app = useMobileCore();
  const serverUrl = useMobileState((state) => state.serverUrl);
  const registryBusy = useMobileState((state) => state.registryBusy);
  const isFirstStep = useMobileState(
    (state) => getActiveServer(state) === undefined && !state.discovery && !state.invitation,
  );
  return (
    <form
      className="mobile-address"
      onSubmit={(event) => {
        event.preventDefault();
        void discoverServer(app);
      }}
    >
      <TextField
        ref={field}
        label={t("서버 주소")}
        type="url"
        inputMode="url"
        autoCapitalize="none"
        autoCorrect="off"
        spellCheck={false}
        required
        disabled={registryBusy}
        placeholder="https://chat.example.com"
        value={serverUrl}
        onChange={(value) => app.patch({ serverUrl: value })}
      />
      <ActionButton
        type="submit"
        kind={isFirstStep ? "primary" : "plain"}
        busy={registryBusy}
        busyLabel={t("서버 확인 중…")}
        disabled={serverUrl.trim() === ""}
      >
        {t("서버 확인")}
      </ActionButton>
    </form>
  );
}
