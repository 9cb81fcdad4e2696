// The page says everything in both languages; the one that the reader has chosen in the client shows.
(() => {
  let language = null;
  try {
    language = localStorage.getItem("pellora-language");
  } catch {
    // Then the browser's own language decides.
  }
  if (language !== "ko" && language !== "en") {
    language = navigator.language.toLowerCase().startsWith("en") ? "en" : "ko";
  }
  document.documentElement.lang = language;
  if (language === "en") document.title = "Pellora licenses";
})();
