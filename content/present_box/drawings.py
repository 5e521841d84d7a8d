"""The pictures of this folder's screens."""
