import { MAP_CREDITS, MAP_LIBRARY, MAP_TILES } from '@/lib/links/addresses';
import { parseColor } from '@/lib/look/colour';

/** The centre of Indonesia. */
const DEFAULT_MAP_CENTER = [-2.5, 118];

/** Returns an HTML page with a map. The page reports where the user places the pin. The app moves the pin with `__setPin`. */
export function buildMapPageHtml(lat: number | undefined, lng: number | undefined, accent: string): string {
  const start = Number.isFinite(lat) && Number.isFinite(lng) ? [lat, lng] : null;
  const { r, g, b } = parseColor(accent) ?? { r: 0, g: 0, b: 0 };
  return `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<link rel="stylesheet" href="${MAP_LIBRARY.folder}leaflet.css" integrity="${MAP_LIBRARY.styleHash}" crossorigin="anonymous">
<style>
html, body, #map { height: 100%; margin: 0; background: transparent; }
.pin { box-sizing: border-box; width: 22px; height: 22px; border: 3px solid #fff; border-radius: 50% 50% 50% 0;
  transform: rotate(-45deg); background: rgb(${r}, ${g}, ${b}); box-shadow: 0 1px 5px rgba(0, 0, 0, 0.4); }
</style>
</head>
<body>
<div id="map"></div>
<script src="${MAP_LIBRARY.folder}leaflet.js" integrity="${MAP_LIBRARY.scriptHash}" crossorigin="anonymous"></script>
<script>
window.__setPin = window.__recenter = function () {};
if (window.L) (function () {
  var start = ${JSON.stringify(start)};
  var map = L.map('map').setView(start || ${JSON.stringify(DEFAULT_MAP_CENTER)}, start ? 16 : 4);
  var pin;
  map.attributionControl.setPrefix(false);
  L.tileLayer('${MAP_TILES}', {
    maxZoom: 19,
    attribution: '&copy; <a href="${MAP_CREDITS}" target="_blank" rel="noopener">OpenStreetMap</a>'
  }).addTo(map);

  function report(point) {
    var wrapped = point.wrap();
    var text = JSON.stringify({ type: 'change', lat: Number(wrapped.lat.toFixed(7)), lng: Number(wrapped.lng.toFixed(7)) });
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else if (window.parent !== window) window.parent.postMessage(text, '*');
  }
  function place(point) {
    if (pin) return pin.setLatLng(point);
    var icon = L.divIcon({ className: '', html: '<div class="pin"></div>', iconSize: [22, 22], iconAnchor: [11, 22] });
    pin = L.marker(point, { icon: icon, draggable: true, keyboard: false }).addTo(map);
    pin.on('dragend', function () { report(pin.getLatLng()); });
  }
  window.__recenter = function () {
    if (pin) map.setView(pin.getLatLng(), Math.max(map.getZoom(), 16));
  };
  window.__setPin = function (lat, lng, recenter) {
    if (!Number.isFinite(lat) || !Number.isFinite(lng)) return;
    place([lat, lng]);
    if (recenter) window.__recenter();
  };

  map.on('click', function (event) { place(event.latlng); report(event.latlng); });
  window.addEventListener('message', function (event) {
    if (event.source !== window.parent || typeof event.data !== 'string') return;
    try {
      var order = JSON.parse(event.data);
      if (order.type === 'setPin') window.__setPin(order.lat, order.lng, order.recenter);
      if (order.type === 'recenter') window.__recenter();
    } catch (unreadable) {}
  });
  if (start) place(start);
  setTimeout(function () { map.invalidateSize(); }, 250);
})();
</script>
</body>
</html>`;
}
