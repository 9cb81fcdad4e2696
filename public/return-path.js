// The pages beside the client lead back to where one came from in it.
(() => {
  const link = document.querySelector("[data-manual-return], [data-license-return]");
  const page = link?.hasAttribute("data-license-return") ? "licenses" : "manual";
  const key = `ondrel.${page}.return-path`;

  function safeAppPath(candidate) {
    if (!candidate?.startsWith("/") || candidate.startsWith("//")) return undefined;
    if (!URL.canParse(candidate, location.origin)) return undefined;
    const { origin, pathname, search, hash } = new URL(candidate, location.origin);
    // Two slashes would begin the name of another site, as in "/.//evil.example".
    const isElsewhere = origin !== location.origin || pathname.startsWith("//");
    if (isElsewhere || /^\/(?:manual|licenses)(?:\/|$)/.test(pathname)) return undefined;
    return pathname + search + hash;
  }

  function readStored() {
    try {
      return safeAppPath(sessionStorage.getItem(key));
    } catch {
      return undefined;
    }
  }

  const stored = readStored();
  const requested = safeAppPath(new URLSearchParams(location.search).get("return"));
  if (requested) {
    try {
      sessionStorage.setItem(key, requested);
    } catch {
      // The address still leads back from this page.
    }
  }
  const { origin } = location;
  const referrer = document.referrer.startsWith(`${origin}/`)
    ? safeAppPath(document.referrer.slice(origin.length))
    : undefined;
  if (link) link.href = requested ?? referrer ?? stored ?? "/";
})();
