import { useState } from "react";
import type { Branding, Meta, RegistrationFlags } from "../../contracts/site";
import { DevSignInScreen } from "./DevSignInScreen";
import { LdapSignInScreen } from "./LdapSignInScreen";
import { LocalSignInScreen } from "./LocalSignInScreen";
import { PasswordResetScreen } from "./PasswordResetScreen";
import { RegistrationScreen } from "./RegistrationScreen";
import { SsoSignInScreen } from "./SsoSignInScreen";

interface SignInRouterProps {
  authMode: Meta["authMode"];
  registration: RegistrationFlags;
  branding: Branding;
  onLogin: () => Promise<void>;
}

/** Chooses the screen by the address first, then by how people sign in here. */
export function SignInRouter({ authMode, registration, branding, onLogin }: SignInRouterProps) {
  const [usesLocal, setUsesLocal] = useState(false);

  if (location.pathname === "/register") return <RegistrationScreen branding={branding} onLogin={onLogin} />;
  if (location.pathname === "/password-reset") return <PasswordResetScreen branding={branding} />;
  if (authMode === "development") return <DevSignInScreen branding={branding} onLogin={onLogin} />;
  if (usesLocal) {
    return (
      <LocalSignInScreen
        branding={branding}
        allowSignup={registration.localSignupEnabled}
        onBack={() => setUsesLocal(false)}
        onLogin={onLogin}
      />
    );
  }
  const onUseLocal = registration.localLoginEnabled ? () => setUsesLocal(true) : undefined;
  if (authMode === "ldap") {
    return <LdapSignInScreen branding={branding} onLogin={onLogin} onUseLocal={onUseLocal} />;
  }
  return <SsoSignInScreen branding={branding} onUseLocal={onUseLocal} />;
}
