import { useEffect, useState } from "react";

function readToken(): string {
  return new URLSearchParams(location.hash.slice(1)).get("token") ?? "";
}

/**
 * The token of the sign-up or password link that led here. Another link opened in the same tab changes only the
 * fragment, which loads no new page.
 */
export function useLinkToken(): string {
  const [token, setToken] = useState(readToken);
  useEffect(() => {
    const update = () => setToken(readToken());
    addEventListener("hashchange", update);
    return () => removeEventListener("hashchange", update);
  }, []);
  return token;
}
