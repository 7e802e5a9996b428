// Each test starts on a fresh phone.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
