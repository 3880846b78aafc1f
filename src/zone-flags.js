// Read by zone.js as it loads.

// Ionic's controls draw themselves: their life cycle need not make Angular check the page.
window.__Zone_disable_customElements = true;
// Patching every "onclick" of every class holds up the start. A handler set that way runs outside Angular's zone.
window.__Zone_disable_on_property = true;
